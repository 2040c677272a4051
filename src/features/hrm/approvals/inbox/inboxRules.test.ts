/*
 * Checks the inbox's rules as plain functions: order and filters, chips, limits of a bulk
 * selection, and the clean-up of summaries. Time is passed in as the fixed `now`, with `hours`
 * placing deadlines around it, so the results don't depend on when the tests run. Most ids say why
 * an item has its place in the order, and the order is compared as one string of ids.
 */
import type { ApprovalInboxItem } from '../approvalsApi';
import { humanizeEnum, inboxChips, selectionRefusal, shownInInbox, stripEchoedSummary } from './inboxRules';

const now = Date.parse('2026-03-05T10:00:00+07:00');
const hours = (count: number) => new Date(now + count * 3_600_000).toISOString();
const item = (sessionId: string, more: Partial<ApprovalInboxItem> = {}): ApprovalInboxItem => ({
  sessionId,
  requestTypeCode: 'leave_request',
  submitterName: 'Lan',
  createdAt: hours(-1),
  ...more,
});
const idsOf = (items: ApprovalInboxItem[]) => items.map(({ sessionId }) => sessionId).join(' ');

const items = [
  item('plain'),
  item('urgent', { urgencyScore: 9 }),
  item('waited', { waitingHours: 3 }),
  item('later', { deadlineAt: hours(5), requestTypeCode: 'doi_ca', requestTypeName: 'Đổi ca' }),
  item('soon', { deadlineAt: hours(1) }),
  item('late', { deadlineAt: hours(-1), requestTypeCode: 'x' }),
  item('latest', { deadlineAt: hours(-9) }),
  item('unreadable', { deadlineAt: 'hôm nay' }),
];

test('the inbox shows overdue requests first, then sorts by nearest deadline, longest wait and highest score', () => {
  // Of the two overdue requests, the one 9 hours late precedes the one 1 hour late. An unreadable
  // deadline counts as none, so that item ties with `plain` on every key and keeps its later place
  // from the input.
  expect(idsOf(shownInInbox(items, 'all', now))).toBe('latest late soon later waited urgent plain unreadable');
  expect(idsOf(shownInInbox(items, 'overdue', now))).toBe('latest late');
  expect(idsOf(shownInInbox(items, 'doi_ca', now))).toBe('later');
});

test('filter chips count the loaded requests; the chosen chip stays at 0 if the service lists its type', () => {
  const types = [
    { code: 'leave_request', name: 'Nghỉ phép' },
    { code: 'tang_ca', name: 'Tăng ca' },
  ];
  const chips = (filter: string, of = items) =>
    inboxChips(of, types, filter, now).map(({ label, count, disabled }) => `${label} ${count}${disabled ? ' –' : ''}`);
  // Six items keep the default type. `doi_ca` isn't in `types` and takes its name from the item;
  // `x` has no name at all and shows its code.
  expect(chips('all')).toEqual(['Tất cả 8', 'Quá hạn 2', 'Nghỉ phép 6', 'Đổi ca 1', 'x 1']);
  expect(chips('tang_ca', [])).toEqual(['Tất cả 0', 'Quá hạn 0 –', 'Tăng ca 0']);
  // Neither `types` nor the items mention `doi_ca` here, so even the chosen filter gets no chip.
  expect(chips('doi_ca', [])).toEqual(['Tất cả 0', 'Quá hạn 0 –']);
  expect(chips('overdue', [])).toEqual(['Tất cả 0', 'Quá hạn 0']);
  // Without a type code the request counts towards the total but gets no chip: 2 in all, 1 under
  // its type.
  const untyped = item('untyped', { requestTypeCode: undefined as never });
  expect(chips('all', [item('typed'), untyped])).toEqual(['Tất cả 2', 'Quá hạn 0 –', 'Nghỉ phép 1']);
});

test('a bulk selection holds requests of one type only, and at most 100', () => {
  const chosen = (count: number) => new Map(Array.from({ length: count }, (_, i) => [`${i}`, 'a']));
  expect(selectionRefusal(chosen(0), 'b')).toBeUndefined();
  // With 99 selected there is room for the 100th; the next one is refused.
  expect(selectionRefusal(chosen(99), 'a')).toBeUndefined();
  expect(selectionRefusal(chosen(100), 'a')).toMatch('Tối đa 100');
  expect(selectionRefusal(chosen(1), 'b')).toMatch('cùng loại');
});

// A single capital word stays unchanged because the pattern needs at least two parts. `toString`
// guards against taking an inherited object member for a known code.
test.each([
  ['QR_BROKEN', 'Mã QR bị hỏng'],
  ['qr broken', 'Mã QR bị hỏng'],
  ['check-in', 'Chấm vào'],
  ['NIGHT_SHIFT 2', 'Night shift 2'],
  ['PENDING', 'PENDING'],
  ['toString', 'toString'],
  ['Ca tối - 3 giờ', 'Ca tối - 3 giờ'],
])('%s in a summary reads “%s”', (part, text) => expect(humanizeEnum(part)).toBe(text));

test('a row’s summary leaves out the request type and the submitter’s name', () => {
  // Case is ignored, the name is dropped with “NV” before it, and the empty part after the last
  // dot disappears.
  expect(stripEchoedSummary('Nghỉ phép · NV lan · QR_BROKEN · ', 'nghỉ phép', 'Lan')).toBe('Mã QR bị hỏng');
  expect(stripEchoedSummary('Lan', undefined, 'Lan')).toBeUndefined();
  expect(stripEchoedSummary(undefined, undefined, undefined)).toBeUndefined();
});
