import { useIctToday } from '@/hooks/useIctToday';
import { monthRangeOfDay } from '@/utils/vietnamTime';
import { useTeamDashboardQuery } from '../reports/useReportsQueries';

/** The team's figures for this month. The manager's home and the hub share one cache entry. */
export function useThisMonthsDashboard() {
  const today = useIctToday();
  return useTeamDashboardQuery({ ...monthRangeOfDay(today), includeTeamCards: true }, { refetchOnFocus: true });
}
