/*
 * Combines permission codes, the team summary and what is remembered for this user into one answer
 * about the team screens. The summary is requested only if the person holds at least one of the
 * two codes; `resolveTeamAccess` then weighs everything, including whether the summary is still
 * loading.
 */
import { useAuthStore } from '@/stores/useAuthStore';
import { useHrmTeamAccessMemory } from '@/stores/useHrmTeamAccessMemory';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { resolveTeamAccess, type TeamAccess, type TeamSummary } from '@/utils/hrm/teamAccess';
import { useMyTeamSummaryQuery } from './employees/useEmployeesQueries';
import { useHrmPermission } from './useHrmPermission';

const { TEAM, MANAGER_TEAM_ATTENDANCE } = HRM_PERMISSIONS;

/** Whether the signed-in person may open the team screens. */
export function useTeamAccess(): TeamAccess & {
  summary?: TeamSummary | null;
  /** Whether the person has this permission. For the team screens the code alone isn't enough. */
  canAccess: (code: string) => boolean;
} {
  const { can } = useHrmPermission();
  const hasNewCode = can(TEAM);
  const hasLegacyTitle = can(MANAGER_TEAM_ATTENDANCE);
  const userId = useAuthStore((state) => state.user?.id);
  // The memory is kept per user id, so nobody gets the remembered access of another account;
  // without a user there is nothing to look up.
  const remembered = useHrmTeamAccessMemory((state) => (userId === undefined ? undefined : state.byUser[userId]));
  const { data: summary, isLoading: summaryLoading } = useMyTeamSummaryQuery({ enabled: hasNewCode || hasLegacyTitle });
  const access = resolveTeamAccess({ hasNewCode, hasLegacyTitle, summary, summaryLoading, remembered });
  return { ...access, summary, canAccess: (code) => (code === TEAM ? access.allowed : can(code)) };
}
