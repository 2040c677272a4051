/*
 * Checks who has to answer a swap or an overtime request, and how the pending counts become a
 * total and a subtitle. In the swap and overtime cases `toi` is the signed-in person and the other
 * ids are colleagues.
 */
import { isOtAwaitingMyConsent, isSwapAwaitingMyResponse, pendingSubtitle, pendingTaskCount } from './awaitingMe';

/**
 * Leaving out the second id gives an open swap, which names no partner.
 */
const swap = (proposerEmployeeId: string, partnerEmployeeId?: string) =>
  ({ status: 'pending_partner_response', proposerEmployeeId, partnerEmployeeId }) as const;

test.each([
  ['awaits my response if it names me', swap('an', 'toi'), true],
  ['doesn’t await my response if it names someone else', swap('an', 'binh'), false],
  ['awaits my response if it names nobody', swap('an'), true],
  ['doesn’t await my response if I proposed it', swap('toi'), false],
  ['doesn’t await my response once it is decided', { ...swap('an', 'toi'), status: 'approved' as never }, false],
])('a swap %s', (_which, given, waits) => expect(isSwapAwaitingMyResponse(given, 'toi')).toBe(waits));

test('overtime awaits my consent if it is mine, or while my own id isn’t known yet', () => {
  const request = { state: 'pending_employee_consent', employeeId: 'an' } as const;
  // The three ids are unknown, the owner's and someone else's; only the last one gives false.
  expect([undefined, 'an', 'toi'].map((me) => isOtAwaitingMyConsent(request, me))).toEqual([true, true, false]);
});

test('a negative count doesn’t reduce the number of pending tasks', () => {
  expect(pendingTaskCount({ awaitingConfirm: 2, approvals: -1 })).toBe(2);
  expect(pendingTaskCount({})).toBe(0);
});

// Zero and negative counts must vanish with their words, and the fallback appears only when no
// part is left.
test.each([
  [{ approvals: 3, overdue: 1 }, '3 đơn chờ duyệt · 1 quá hạn'],
  [{ awaitingConfirm: 2, approvals: 0, shiftApprovals: 4, overdue: -1 }, '2 chờ bạn xác nhận · 4 đơn ca'],
  [{ approvals: 0 }, 'Không có việc nào chờ bạn'],
])('the subtitle for the counts %j is “%s”', (counts, subtitle) => expect(pendingSubtitle(counts)).toBe(subtitle));
