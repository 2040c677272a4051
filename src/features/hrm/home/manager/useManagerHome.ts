/*
 * Gathers the data of the manager's home from several queries into one object for the screen. The
 * team alerts come first in the chain: they set the day and decide whether a roster is needed for
 * names, and then go with the other sources into alertPreview. The queries' states are joined
 * twice, for the alerts without forbidden sources and for pull to refresh with the profile and the
 * shifts added.
 */
import { useState } from 'react';
import { pullToRefresh } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { phoneDayOf } from '@/utils/calendarDays';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useNowSelector } from '@/hooks/useNow';
import { useInboxQuery } from '../../approvals/useApprovalsQueries';
import { TEAM_VIOLATIONS, useViolationsQuery } from '../../compliance/useComplianceQueries';
import { useMyProfileQuery, useOrgUnitsQuery } from '../../employees/useEmployeesQueries';
import type { TeamAlert } from '../../reports/reportsApi';
import { useTeamAlertsQuery } from '../../reports/useReportsQueries';
import { useRosterQuery } from '../../shifts/useRostersQueries';
import { useHrmPermission } from '../../useHrmPermission';
import { useHomeShifts } from '../useHomeShifts';
import { useRefetchOnRefocus } from '../useRefetchOnRefocus';
import { useThisMonthsDashboard } from '../useThisMonthsDashboard';
import { alertPreview } from './alertPreview';
import { countOverdue, summarizeApprovals } from './managerHomeRules';

/**
 * One shared map, so that the result stays the same object between renders while there are no
 * names.
 */
const NOBODY: ReadonlyMap<string, string> = new Map();

/**
 * The names of the people in the alerts, from the day's roster. It isn't fetched for overtime alerts alone: it can't
 * know their people.
 */
function useAlertNames(alerts: readonly TeamAlert[], date: string): ReadonlyMap<string, string> {
  // Hooks must run on every render, so the flag is passed to both queries instead of skipping
  // them.
  const enabled = alerts.some(({ type }) => type !== 'ot_overrun');
  const units = useOrgUnitsQuery(undefined, { enabled }).data ?? [];
  // Finds the unit with the lowest level. The strict `<` keeps the first of equals: levels 2, 1, 1
  // give the second unit. The start value lets an empty list give undefined, where reduce would
  // otherwise throw.
  const top = units.reduce(
    (highest, unit) => (unit && unit.level < (highest?.level ?? Infinity) ? unit : highest),
    units[0],
  );
  const roster = useRosterQuery({ orgUnitId: top?.id, view: 'daily', date }, { enabled }).data;
  // A disabled query can still return cached data, so `enabled` is checked as well.
  if (!enabled || !roster) return NOBODY;
  // For an employee with several rows, the last name counts.
  return new Map(roster.rows.map(({ employeeId, employeeName }) => [employeeId, employeeName]));
}

/** All data of the manager's home. */
export function useManagerHome() {
  const { can } = useHrmPermission();
  // Without this right `approvals` is undefined, and the inbox has no say in the state of the
  // alerts.
  const canApprove = can(HRM_PERMISSIONS.APPROVAL_INBOX);
  const profile = useMyProfileQuery();
  const day = useHomeShifts(phoneDayOf);
  const dashboard = useThisMonthsDashboard();
  const inbox = useInboxQuery(undefined, { refetchOnMount: 'always' });
  const teamAlerts = useTeamAlertsQuery();
  // Old data is fetched again when the person comes back to the home, but not when it opens.
  const violations = useViolationsQuery(TEAM_VIOLATIONS, { refetchOnFocus: true, staleTime: Infinity });
  useRefetchOnRefocus(inbox);

  const items = inbox.data ?? [];
  const overdue = useNowSelector((now) => countOverdue(items, now));
  const alerts = teamAlerts.data?.alerts ?? [];
  // The alerts' own date goes first, so that their names and routes fit them even if they were
  // fetched before midnight.
  const alertDay = teamAlerts.data?.date || day.today;
  const names = useAlertNames(alerts, alertDay);
  // Missing data counts as an empty list, so the preview shows what has arrived without waiting
  // for the slowest source.
  const preview = alertPreview({
    teamAlerts: alerts,
    alertDay,
    names,
    myId: profile.data?.id,
    violations: violations.data ?? [],
    overdueApprovals: overdue,
    nearOtLimit: dashboard.data?.teamCards?.overtimeMonth?.employeesNearLimit ?? [],
  });

  // A 403 is no failure: the person has no right to that source.
  const sources = [teamAlerts, violations, dashboard, ...(canApprove ? [inbox] : [])].filter(
    ({ error }) => !isHrmForbidden(error),
  );

  // True only during a pull by hand, not while queries fetch on their own.
  const [isPulling, setIsPulling] = useState(false);
  const onPull = async () => {
    setIsPulling(true);
    await pullToRefresh(joinQueries(profile, day.query, dashboard, inbox, violations, teamAlerts));
    setIsPulling(false);
  };
  // In `approvals`, `isKnown` tells an inbox that was read and is empty from one that hasn't been
  // read. For `mayCheckIn`, only an explicit `requiresAttendance` of false forbids it, so a
  // profile still loading or without an appointment doesn't.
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
