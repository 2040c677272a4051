import { useOfNow } from '@/utils/useOfNow';
import { ictDayOf, monthRangeOf } from '@/utils/vietnamTime';
import { useTeamDashboardQuery } from '../reports/useReportsQueries';
import { useRenewOnReturn } from '@/utils/useRenewOnReturn';

/** The team's figures of the present month; the manager's home and the hub share one answer. */
export function useThisMonthsDashboard() {
  const [year, month] = useOfNow((now) => ictDayOf(now).slice(0, 7))
    .split('-')
    .map(Number);
  const dashboard = useTeamDashboardQuery(
    { ...monthRangeOf(year!, month!), includeTeamCards: true },
    { refetchOnMount: true },
  );
  useRenewOnReturn(dashboard);
  return dashboard;
}
