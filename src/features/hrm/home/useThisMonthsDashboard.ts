import { useIctToday } from '@/utils/useIctToday';
import { useRenewOnReturn } from '@/utils/useRenewOnReturn';
import { monthRangeOfDay } from '@/utils/vietnamTime';
import { useTeamDashboardQuery } from '../reports/useReportsQueries';

/** The team's figures of the present month; the manager's home and the hub share one answer. */
export function useThisMonthsDashboard() {
  const today = useIctToday();
  const dashboard = useTeamDashboardQuery(
    { ...monthRangeOfDay(today), includeTeamCards: true },
    { refetchOnMount: true },
  );
  useRenewOnReturn(dashboard);
  return dashboard;
}
