/*
 * Checks which messages eventBlockers gives for different anchors, and then their order when
 * several values are missing at once.
 */
import type { OpsAnchor } from '../..';
import { eventBlockers } from './eventBlockers';

/**
 * Complete apart from the items, so a message in the first test can come only from the anchor. The
 * 0 review minutes do not count because isReviewed is false.
 */
const event = { eventTimeIso: '2026-01-05T11:00:00Z', eventPlace: 'Sảnh lớn', isReviewed: false, reviewMinutes: 0 };

// The first case shows that 0 minutes is a declared value, and the last that minutes do not make
// up for an invalid fixed time.
test.each<[OpsAnchor, string[]]>([
  [{ mode: 'truoc', minutes: 0 }, []],
  [{ mode: 'sau' }, ['“Bàn tiệc” chưa khai số phút cho hạn']],
  [{ mode: 'co-dinh', fixedTime: '16:30' }, []],
  [{ mode: 'co-dinh', fixedTime: '25:00', minutes: 60 }, ['“Bàn tiệc” chưa khai giờ cố định cho hạn']],
])('what the deadline %j lacks: %j', (anchor, blockers) =>
  expect(eventBlockers({ ...event, items: [{ name: 'Bàn tiệc', anchor }] })).toEqual(blockers),
);

test('missing values are named in the order of the form', () =>
  expect(eventBlockers({ eventPlace: '', isReviewed: true, reviewMinutes: 0 })).toEqual([
    'Chưa chọn bộ công việc mẫu theo sự kiện',
    'Chưa khai thời gian sự kiện',
    'Chưa khai địa điểm sự kiện',
    'Chưa khai khoảng phút cho hạn nghiệm thu',
  ]));
