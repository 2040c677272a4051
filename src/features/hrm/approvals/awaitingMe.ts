/*
 * Decides which swaps and overtime requests wait for the signed-in person, and turns counts of
 * pending work into a total and a line of text. These are pure functions: the caller supplies the
 * employee's id and the counts, either of which may still be missing.
 */
import type { OtRequest } from '@/features/hrm/overtime/overtimeApi';
import type { ShiftSwap } from '@/features/hrm/shifts/shiftRequestsApi';

type Swap = Pick<ShiftSwap, 'status' | 'proposerEmployeeId' | 'partnerEmployeeId'>;

/** A swap that names no partner is open to everybody except its proposer. */
export function isSwapAwaitingMyResponse(swap: Swap, myEmployeeId?: string): boolean {
  // Without an own id, a person's own open swap couldn't be told from a colleague's, so nothing is
  // awaited yet.
  if (!myEmployeeId || swap.status !== 'pending_partner_response') return false;
  return swap.partnerEmployeeId ? swap.partnerEmployeeId === myEmployeeId : swap.proposerEmployeeId !== myEmployeeId;
}

/**
 * Unlike a swap, a request counts as mine while the own id is unknown.
 */
export const isOtAwaitingMyConsent = (
  { state, employeeId }: Pick<OtRequest, 'state' | 'employeeId'>,
  myEmployeeId?: string,
): boolean => state === 'pending_employee_consent' && (!myEmployeeId || employeeId === myEmployeeId);

export type PendingCounts = {
  awaitingConfirm?: number;
  approvals?: number;
  shiftApprovals?: number;
  /** Part of `approvals`, so not added to the total; only the subtitle shows it. */
  overdue?: number;
};

/**
 * Missing and negative counts add 0, so 2 and -1 give 2, not 1.
 */
export const pendingTaskCount = ({ awaitingConfirm, approvals, shiftApprovals }: PendingCounts): number =>
  [awaitingConfirm, approvals, shiftApprovals].reduce<number>((sum, count) => sum + Math.max(0, count ?? 0), 0);

/**
 * Drops counts that are missing, zero or negative; if nothing is left, the empty string gives way
 * to the fallback sentence.
 */
export const pendingSubtitle = ({ awaitingConfirm, approvals, shiftApprovals, overdue }: PendingCounts): string =>
  (
    [
      [awaitingConfirm, 'chờ bạn xác nhận'],
      [approvals, 'đơn chờ duyệt'],
      [shiftApprovals, 'đơn ca'],
      [overdue, 'quá hạn'],
    ] as const
  )
    .flatMap(([count = 0, what]) => (count > 0 ? `${count} ${what}` : []))
    .join(' · ') || 'Không có việc nào chờ bạn';
