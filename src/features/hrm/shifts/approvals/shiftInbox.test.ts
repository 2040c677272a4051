/*
 * Checks the order of the inbox, the filters it offers and the results shown after a bulk
 * decision, with the time passed in as a fixed `now`.
 */
import type { ShiftApprovalItem } from '../shiftRequestsApi';
import { failuresToTell, inboxFilters, shownInInbox } from './shiftInbox';

const now = Date.parse('2025-03-10T08:00:00Z');
/**
 * 'soon' expires exactly at `now`, which isn't overdue yet; 'late' expired one second before.
 * 'late' also has a warning, so it counts under both filters but ranks as overdue.
 */
const items = [
  { id: 'swap', type: 'swap' },
  { id: 'soon', type: 'bypass', expiresAt: '2025-03-10T08:00:00Z' },
  { id: 'warned', type: 'bypass', complianceWarning: true },
  { id: 'late', type: 'swap', expiresAt: '2025-03-10T07:59:59Z', complianceWarning: true },
] as ShiftApprovalItem[];

test('overdue requests come first, then those with a warning, then the rest in the service’s order', () => {
  // 'swap' and 'soon' share the last rank, and the stable sort keeps them as they came.
  expect(shownInInbox(items, 'all', now).map(({ id }) => id)).toEqual(['late', 'warned', 'swap', 'soon']);
  expect(shownInInbox(items, 'type:bypass', now).map(({ id }) => id)).toEqual(['warned', 'soon']);
});

test('only filters that match a request are offered', () => {
  const counts = (some: ShiftApprovalItem[]) => inboxFilters(some, now).map(({ label, count }) => `${label} ${count}`);
  expect(counts(items)).toEqual(['Tất cả 4', 'Quá hạn 1', 'Cảnh báo 2', 'Đổi ca 2', 'Chấm công ngoại lệ 2']);
  // The first two items are neither overdue nor warned about, so both of those filters disappear.
  expect(counts(items.slice(0, 2))).toEqual(['Tất cả 2', 'Đổi ca 1', 'Chấm công ngoại lệ 1']);
});

test('only a bulk decision with failures has results to show', () => {
  const failed = { id: '2', success: false, error: { message: 'Đã xử lý' } };
  const answer = { failed: 1, items: [{ id: '1', success: true }, failed] };
  expect(failuresToTell(answer, new Map([['1', 'An']]))).toEqual([
    { id: '1', name: 'An', success: true },
    { id: '2', name: '—', success: false, error: 'Đã xử lý' },
  ]);
  // The count in `failed` decides, not the items: one of them is still marked as failed here.
  expect(failuresToTell({ ...answer, failed: 0 }, new Map())).toBeNull();
  expect(failuresToTell(null, new Map())).toBeNull();
});
