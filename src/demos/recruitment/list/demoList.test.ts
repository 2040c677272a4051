/*
 * Checks the demo's interview list from one manager's point of view: the counts of tabs and
 * groups, the texts on single cards and the rows offered for recording a walk-in. The tests share
 * one seed, built once at the top, and read its `nowIso` as the current time. The expected numbers
 * therefore follow from the seed's content, and a change to the seed's interviews or applications
 * can shift several of them at once.
 */
import { DEFAULT_FILTER } from '../demoFilter';
import { myInterviews, sortInterviews } from '../mockInterviews';
import { buildBulk } from '../seed/buildBulk';
import { buildSeed } from '../seed/buildSeed';
import { ME_MANAGER_A } from '../seed/seedPeople';
import { cardView } from './cardView';
import { demoList } from './demoList';
import { walkInRows } from './walkInRows';

const seed = buildSeed();
/**
 * Sorts before calling `demoList`, which keeps the order it is given. `choice` is spread last, so
 * a test names just what differs from the defaults.
 */
const listOf = (choice: Partial<Parameters<typeof demoList>[3]>, data = seed) =>
  demoList(data, sortInterviews(myInterviews(data, ME_MANAGER_A), ME_MANAGER_A, data.nowIso), ME_MANAGER_A, {
    filter: DEFAULT_FILTER,
    tab: 'tat-ca',
    query: '',
    ...choice,
  });
const countsOf = ({ tabs }: ReturnType<typeof listOf>) => tabs.map(({ count }) => count);

test('tabs count all interviews that pass the filter, groups only those that also match the search', () => {
  // The total comes first, then the buckets in the order of INTERVIEW_BUCKETS: 3 + 4 + 8 + 1 = 16.
  expect(countsOf(listOf({}))).toEqual([16, 3, 4, 8, 1]);
  const withoutCancelled = { ...DEFAULT_FILTER, showCancelled: false };
  expect(countsOf(listOf({ filter: withoutCancelled }))).toEqual([15, 3, 4, 8, 1]);
  // Hiding cancelled interviews lowers the total to 15, but their own tab still lists the one.
  expect(listOf({ filter: withoutCancelled, tab: 'da-huy' }).entries).toHaveLength(1);
  const searched = listOf({ query: ' Phục VỤ ' });
  expect(countsOf(searched)).toEqual([16, 3, 4, 8, 1]);
  // The groups add up to 12 of the 16 interviews, while the tab counts ignore the search.
  expect(searched.groups.map(({ count }) => count)).toEqual([3, 3, 5, 1]);
  expect(listOf({ query: 'phuc vu' }).entries).toEqual([]);
});

test.each([
  ['long', { action: undefined, mark: { text: 'Đã huỷ', tail: 'Ứng viên đã nhận việc nơi khác.' } }],
  ['son', { place: '27 Nguyễn Thị Minh Khai, Quận 1', mark: { text: 'Đổi giờ', tail: 'giờ cũ 09:00 · 25/09' } }],
  ['hoa', { action: 'Viết tiếp bản nháp', mark: { text: 'Nháp', tail: 'lưu 10:40 · 24/09' } }],
  ['lan', { action: 'Ghi kết quả', place: 'Tại cửa hàng', mark: { text: 'Cần ghi kết quả' } }],
  [
    'my',
    {
      mode: 'khong-hen',
      place: 'Không hẹn trước · Tại cửa hàng',
      mark: { text: 'Cần đánh giá thêm', tail: 'Lê Ngọc Mai ghi thay' },
    },
  ],
  ['khoa', { mode: 'truc-tuyen', place: 'hop.example/velm-khoa', mark: undefined }],
])('the card of %s', (key, shown) => {
  const interview = seed.interviews.find(({ id }) => id === `iv-${key}`)!;
  expect(cardView(seed, interview, ME_MANAGER_A)).toMatchObject(shown);
});

test('walk-ins can be recorded for the open applications of the person’s own store', () => {
  const rows = walkInRows(seed, ME_MANAGER_A, '');
  expect(rows).toHaveLength(15);
  expect(rows.filter(({ text }) => text.includes('chưa có buổi gặp')).map(({ id }) => id)).toEqual([
    'a-nam',
    'a-long',
    'a-nga',
  ]);
  // The note about a missing requisition is the last fact joined, hence `endsWith`.
  expect(rows.filter(({ text }) => text.endsWith(' · chưa gắn nhu cầu tuyển'))).toHaveLength(3);
  expect(walkInRows(seed, ME_MANAGER_A, ' ca tối ').map(({ id }) => id)).toEqual(['a-tin']);
  expect(walkInRows(seed, ME_MANAGER_A, 'phu bep')).toEqual([]);
  const bulk = walkInRows(buildBulk(seed, ME_MANAGER_A, 30), ME_MANAGER_A, '');
  expect(bulk.filter(({ id }) => id.startsWith('a-bulk')).every(({ text }) => text.includes('đã có 1 buổi gặp'))).toBe(
    true,
  );
});
