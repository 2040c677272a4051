/*
 * Adds up the approvals in the user's inbox and the shift swaps and overtime requests that await
 * their own answer. `hasHrmAccess` switches all four queries on or off together.
 */
import { isOtAwaitingMyConsent, isSwapAwaitingMyResponse, pendingTaskCount } from '@/features/hrm/approvals/awaitingMe';
import { useInboxBadgeCountQuery } from '@/features/hrm/approvals/useApprovalsQueries';
import { useMyProfileQuery } from '@/features/hrm/employees/useEmployeesQueries';
import { useMyOtRequestsQuery } from '@/features/hrm/overtime/useOvertimeQueries';
import { useSwapsAwaitingMyResponseQuery } from '@/features/hrm/shifts/useShiftRequestsQueries';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';

/** How many decisions and answers wait for the user. */
export function useApprovalsBadge(hasHrmAccess: boolean): number {
  // The error matters as well as the data: after a failed refetch React Query keeps the last
  // count, which would otherwise stay on the badge.
  const inbox = useInboxBadgeCountQuery({ enabled: hasHrmAccess });
  // Who may no longer approve, as after a delegation, has nothing to decide.
  const approvals = isHrmForbidden(inbox.error) ? 0 : inbox.data;
  const me = useMyProfileQuery({ enabled: hasHrmAccess }).data?.id;
  // Swaps and overtime count as none until they have loaded, while a missing inbox count is passed
  // on as undefined.
  const swaps = useSwapsAwaitingMyResponseQuery({ enabled: hasHrmAccess }).data ?? [];
  const overtime = useMyOtRequestsQuery({ state: ['pending_employee_consent'] }, { enabled: hasHrmAccess }).data ?? [];
  const awaitingConfirm =
    swaps.filter((swap) => isSwapAwaitingMyResponse(swap, me)).length +
    overtime.filter((request) => isOtAwaitingMyConsent(request, me)).length;
  return pendingTaskCount({ approvals, awaitingConfirm });
}
