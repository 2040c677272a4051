/*
 * Pins down how an approval request becomes the text that a person reads: headline, grid rows,
 * attachment note, elapsed time, overdue state and history. The cases build a request with a small
 * factory and compare finished Vietnamese text, so they also fix the wording and the +07:00 time
 * zone. The clock is frozen before each test, because elapsed times and deadlines are measured
 * from now.
 */
import type { ApprovalSession } from '../approvalsApi';
import {
  approvalHistory,
  attachmentNote,
  attachmentSource,
  bypassLine,
  buildRequestHeadline,
  contextRows,
  formatPayloadValue,
  isSessionOverdue,
  readPayload,
  sentAgo,
} from './sessionReading';

/**
 * The mixed case matters: ids must be recognised whether their hex letters are upper or lower
 * case.
 */
const uuid = 'D1A2b3c4-0000-0000-0000-000000000001';
const session = (more: Partial<ApprovalSession>): ApprovalSession => ({
  id: '1',
  requestTypeCode: 'leave_request',
  status: 'processing',
  submitterId: 'an',
  createdAt: '',
  ...more,
});
/**
 * Without names to look up, a location field falls back to the value it was given.
 */
const none = new Map<string, string>();

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-05T10:00:00+07:00') }));
afterEach(() => jest.useRealTimers());

// A lone start date drops the day count, and planned hours win over days. The day count stands
// alone only when there are neither dates nor hours.
test.each([
  [{ from_date: '2025-03-15', to_date: '2025-03-15', total_days: 1 }, '1 ngày · 15/03/2025'],
  [{ startDate: '2025-03-15', endDate: '2025-03-16', days: 1.5 }, '1.5 ngày · 15/03/2025 – 16/03/2025'],
  [{ from_date: '2025-03-15', total_days: 1 }, '15/03/2025'],
  [{ planned_hours: 2.5, days: 1 }, '2.5 giờ tăng ca'],
  [{ actual_hours: 3 }, '3 giờ'],
  [{ days: 2 }, '2 ngày'],
  [{ reason: 'Về quê' }, ''],
  [null, ''],
])('a request with %j is headed “%s”', (payload, headline) => expect(buildRequestHeadline(payload)).toBe(headline));

// 20:30 UTC is 03:30 on the next day in Vietnam. Text that merely begins with a date must stay as
// typed, and "constructor" must not pick up an inherited object property as its label.
test.each([
  ['ca_ngay', 'Cả ngày'],
  ['annual_leave', 'Annual leave'],
  [true, 'Có'],
  [2.5, '2.5'],
  ['2025-03-15T20:30:00Z', '16/03/2025 03:30'],
  ['2025-03-15', '15/03/2025'],
  ['2025-03-15 con tôi nhập viện', '2025-03-15 con tôi nhập viện'],
  ['2025-03-15: con tôi nhập viện', '2025-03-15: con tôi nhập viện'],
  ['constructor', 'constructor'],
  ['Về quê - đám cưới', 'Về quê - đám cưới'],
])('the value %p reads “%s”', (value, text) => expect(formatPayloadValue(value)).toBe(text));

test('the grid leaves out ids, empty texts and long texts, of which the first is returned separately', () => {
  const { grid, longText } = readPayload(
    session({
      payload: {
        leaveRequestId: 'x',
        locationId: uuid,
        location_id: 'unknown place',
        other: uuid,
        empty: ' ',
        nothing: null,
        splitAt: '12:00',
        note: 'Ghi trước',
        reason: 'Lý do sau',
      },
    }),
    new Map([[uuid, 'Velm Lê Lợi']]),
  );
  // One location id became a name before ids were dropped, while the same id under "other" had no
  // such lookup and vanished. The place missing from the map keeps its own text.
  expect(grid.map(({ label, value }) => `${label}: ${value}`)).toEqual([
    'Địa điểm: Velm Lê Lợi',
    'Địa điểm: unknown place',
    'Split at: 12:00',
  ]);
  // The note wins because it comes first in the payload, not because of its name.
  expect(longText).toMatchObject({ label: 'Ghi chú', value: 'Ghi trước' });
});

test('a bypass is described in a line of its own, so the grid leaves out its kind', () => {
  const payload = { kind: 'check-in' };
  const bypassShiftContext = { shiftDate: '2026-03-04', kind: 'check-in' };
  const exception = session({ payload, contextData: { bypassShiftContext, kind: 'check-in' } });
  expect(readPayload(exception, none).grid).toEqual([]);
  expect(bypassLine(exception)).toMatch('04/03');
  // The one row is the kind. The bypass context itself is an object, which the rows leave out.
  expect(contextRows(exception, none)).toHaveLength(1);
  // Without a bypass line nothing else would tell the kind, so it stays in the grid.
  expect(readPayload(session({ payload }), none).grid).toHaveLength(1);
});

// A numeric id is passed over and the search goes on, so the second case ends at the bypass.
test.each([
  [
    { leaveRequestId: '1', correctionId: '2' },
    { of: 'leave', id: '1' },
  ],
  [
    { leaveRequestId: 1, bypassRequestId: '3' },
    { of: 'bypass', id: '3' },
  ],
  [{}, undefined],
])('the record whose files are shown for %j', (payload, source) => expect(attachmentSource(payload)).toEqual(source));

// The first case holds a, b, a, an empty key and c, which makes three distinct files. An empty
// list means no files, while no list at all means that the files aren't known yet.
test.each([
  [{ documentS3Keys: ['a', 'b'], evidenceS3Keys: ['a', ''], evidenceS3Key: 'c' }, 'Đã đính kèm 3 tệp'],
  [{ documentS3Keys: [] }, 'Không có tài liệu đính kèm'],
  [{ evidenceS3Key: '' }, 'Tài liệu đính kèm đang cập nhật'],
  [undefined, 'Tài liệu đính kèm đang cập nhật'],
])('the note about the files of %j says “%s”', (payload, note) => expect(attachmentNote(payload)).toBe(note));

test.each([
  ['2026-03-05T07:00:00+07:00', '3 giờ trước'],
  // The phone's clock is five minutes slow.
  ['2026-03-05T10:05:00+07:00', '5 phút trước'],
  ['', '—'],
])('the time since %p reads “%s”', (createdAt, ago) => expect(sentAgo({ createdAt })).toBe(ago));

const step = (stepOrder: number, deadlineAt: string, more = {}) => ({
  id: `${stepOrder}`,
  assigneeId: 'binh',
  assigneeName: 'Bình',
  status: 'pending',
  stepOrder,
  deadlineAt,
  ...more,
});

// With the clock at 10:00 in Vietnam, 02:00 UTC is 09:00 there, an hour ago.
test('a request is overdue when the nearest deadline of a waiting step has passed', () => {
  const [past, future] = ['2026-03-05T02:00:00Z', '2026-03-06T02:00:00Z'];
  const overdue = (assignments: ApprovalSession['assignments'], status?: 'approved') =>
    isSessionOverdue(session({ assignments, ...(status && { status }) }));
  expect(overdue([step(1, future), step(2, past)])).toBe(true);
  expect(overdue([step(1, future), step(2, past, { status: 'approved' })])).toBe(false);
  expect(overdue([step(1, past)], 'approved')).toBe(false);
  expect(overdue([])).toBe(false);
});

test('the history lists decisions and escalations by time, then the steps still to come', () => {
  const steps = approvalHistory(
    session({
      createdAt: '2026-03-01T01:00:00Z',
      submitterName: 'An',
      decisions: [
        { type: 'returned', actorName: 'Chi', actorRole: 'director', reason: 'Thiếu ảnh', decidedAt: '2026-03-03' },
        { type: 'approved', actorName: '', comment: 'Được', decidedAt: '2026-03-01T09:00:00Z' },
      ],
      escalationHistory: [{ escalationNumber: 1, trigger: 'odd', escalatedAt: '2026-03-02T01:00:00Z' }],
      assignments: [step(3, '', { assigneeName: '' }), step(2, '2026-03-06T02:00:00Z')],
    }),
  );
  // The events were given out of order and merge by time across both lists. The waiting steps were
  // given as 3, 2 and come out as 2, 3; the one without a name shows its number. The unknown
  // trigger leaves its subtitle empty.
  expect(steps.map(({ title, subtitle }) => `${title} / ${subtitle ?? ''}`)).toEqual([
    'Đã gửi đơn / An',
    'Người duyệt · Duyệt / Được',
    'Chuyển cấp lần 1 / ',
    'Chi · Trả lại / Giám đốc · Thiếu ảnh',
    'Bình · Đang chờ duyệt / Hạn: 06/03/2026 09:00',
    'Bước 3 · Đang chờ duyệt / ',
  ]);
});

test('overtime past midnight ends on the day after it began', () => {
  const payload = { start_time: '2026-03-05T22:30:00+07:00', end_time: '2026-03-05T01:00:00+07:00' };
  expect(readPayload(session({ payload }), none).grid.map(({ value }) => value)).toEqual([
    '05/03/2026 22:30',
    '06/03/2026 01:00',
  ]);
});
