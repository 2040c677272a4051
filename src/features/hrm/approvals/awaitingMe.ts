import type { OtRequest } from '@/features/hrm/overtime/overtimeApi';
import type { ShiftSwap } from '@/features/hrm/shifts/shiftRequestsApi';

type Swap = Pick<ShiftSwap, 'status' | 'proposerEmployeeId' | 'partnerEmployeeId'>;

/** A swap without a named partner waits for anyone but its proposer. */
export function isSwapAwaitingMyResponse(swap: Swap, myEmployeeId?: string): boolean {
  if (!myEmployeeId || swap.status !== 'pending_partner_response') return false;
  return swap.partnerEmployeeId ? swap.partnerEmployeeId === myEmployeeId : swap.proposerEmployeeId !== myEmployeeId;
}

export const isOtAwaitingMyConsent = (
  { state, employeeId }: Pick<OtRequest, 'state' | 'employeeId'>,
  myEmployeeId?: string,
): boolean => state === 'pending_employee_consent' && (!myEmployeeId || employeeId === myEmployeeId);

export type PendingCounts = { awaitingConfirm?: number; approvals?: number; shiftApprovals?: number };

export const pendingTaskCount = ({ awaitingConfirm, approvals, shiftApprovals }: PendingCounts): number =>
  [awaitingConfirm, approvals, shiftApprovals].reduce<number>((sum, count) => sum + Math.max(0, count ?? 0), 0);
