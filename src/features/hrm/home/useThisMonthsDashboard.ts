import { useIctToday } from '@/utils/useIctToday';
import { monthRangeOfDay } from '@/utils/vietnamTime';
import { useTeamDashboardQuery } from '../reports/useReportsQueries';

/** The team's figures of the present month; the manager's home and the hub share one answer. */
export function useThisMonthsDashboard() {
  const today = useIctToday();
  return useTeamDashboardQuery({ ...monthRangeOfDay(today), includeTeamCards: true }, { refetchOnFocus: true });
}
