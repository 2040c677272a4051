import { useState } from 'react';
import { pullToRefresh } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { phoneDayOf } from '@/utils/calendarDays';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useOfNow } from '@/utils/useNow';
import { useInboxQuery } from '../../approvals/useApprovalsQueries';
import { TEAM_VIOLATIONS, useViolationsQuery } from '../../compliance/useComplianceQueries';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { useTeamAlertsQuery } from '../../reports/useReportsQueries';
import { useHrmPermission } from '../../useHrmPermission';
import { alertPreview } from './alertPreview';
import { countOverdue, summarizeApprovals } from './managerHomeRules';
import { useAlertNames } from './useAlertNames';
import { useHomeShifts } from '../useHomeShifts';
import { useRenewInFront } from '../useRenewInFront';
import { useThisMonthsDashboard } from '../useThisMonthsDashboard';

/** All that the manager's home tells. */
export function useManagerHome() {
  const { can } = useHrmPermission();
  const canApprove = can(HRM_PERMISSIONS.APPROVAL_INBOX);
  const profile = useMyProfileQuery();
  const day = useHomeShifts(phoneDayOf);
  const dashboard = useThisMonthsDashboard();
  const inbox = useInboxQuery({ refetchOnMount: 'always' });
  const teamAlerts = useTeamAlertsQuery();
  // Age counts when somebody comes back, not when the home opens.
  const violations = useViolationsQuery(TEAM_VIOLATIONS, { refetchInFront: true, staleTime: Infinity });
  useRenewInFront(inbox);

  const items = inbox.data ?? [];
  const overdue = useOfNow((now) => countOverdue(items, now));
  const alerts = teamAlerts.data?.alerts ?? [];
  const alertDay = teamAlerts.data?.date || day.today;
  const names = useAlertNames(alerts, alertDay);
  const preview = alertPreview({
    teamAlerts: alerts,
    alertDay,
    names,
    myId: profile.data?.id,
    violations: violations.data ?? [],
    overdueApprovals: overdue,
    nearOtLimit: dashboard.data?.teamCards?.overtimeMonth?.employeesNearLimit ?? [],
  });

  // Who may not ask for one of them misses nothing.
  const sources = [teamAlerts, violations, dashboard, ...(canApprove ? [inbox] : [])].filter(
    ({ error }) => !isHrmForbidden(error),
  );

  const [isPulling, setIsPulling] = useState(false);
  const onPull = async () => {
    setIsPulling(true);
    await pullToRefresh(joinQueries(profile, day.query, dashboard, inbox, violations, teamAlerts));
    setIsPulling(false);
  };
  return {
    profile,
    day,
    dashboard,
    approvals: canApprove
      ? { ...summarizeApprovals(items), overdue, isKnown: items.length > 0 || inbox.isSuccess }
      : undefined,
    alerts: { preview, ...joinQueries(...sources) },
    mayCheckIn:
      can(HRM_PERMISSIONS.ATTENDANCE_CHECKIN) && profile.data?.primaryAppointment?.requiresAttendance !== false,
    isPulling,
    onPull: () => void onPull(),
  };
}
