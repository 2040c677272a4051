/*
 * Turns team alerts, compliance violations, overdue approvals and people near their overtime limit
 * into items of one shape, and keeps at most three. Each source gives its items a level, a text
 * and a route to open. The items are joined in a fixed order, sorted by level and only then cut.
 * Nothing is fetched or stored here; useManagerHome passes in the data.
 */
import type { Href } from 'expo-router';
import type { HrmIconName } from '@/components/hrm';
import { PATH, teamAttendancePath, violationPath } from '@/utils/routePaths';
import type { ComplianceViolation } from '../../compliance/complianceApi';
import { isMasked, violationTitle } from '../../compliance/violationTitle';
import { dashboardNumber, wholePercent } from '../../reports/dashboardFigures';
import type { NearOtLimit, TeamAlert } from '../../reports/reportsApi';
import { teamAlertLevel, teamAlertText, type ManagerAlertLevel } from '../alerts/managerAlerts';

/**
 * The prefixes in `id` keep sources apart, so a violation and an employee with the same id don't
 * clash. Team alerts add their index, as several can have one type.
 */
export type AlertPreviewItem = {
  id: string;
  level: ManagerAlertLevel;
  icon: HrmIconName;
  title: string;
  body: string;
  target: Href;
};

/**
 * `names` and `myId` are not read here: the whole object is handed to teamAlertText.
 */
type Sources = {
  teamAlerts: readonly TeamAlert[];
  alertDay: string;
  names: ReadonlyMap<string, string>;
  myId?: string;
  violations: readonly ComplianceViolation[];
  overdueApprovals: number;
  nearOtLimit: readonly NearOtLimit[];
};

/**
 * Given an info alert, a hard violation, a lesser one and overdue approvals, the hard violation,
 * the approvals and the lesser violation remain.
 */
const MOST = 3;
/**
 * The position is the sort key, so 'urgent' is 0 and comes first. A level missing from this list
 * would get -1 and land before it.
 */
const LEVELS: readonly ManagerAlertLevel[] = ['urgent', 'warning', 'info'];

function targetOf({ type }: TeamAlert, date: string): Href {
  // This type opens the screen without a day or filter; the others open the day of the alerts.
  if (type === 'ot_overrun') return PATH.HRM.TEAM_ATTENDANCE;
  return teamAttendancePath({ filter: type === 'missing_check_in' ? 'chua' : 'thieu', date });
}

function violationBody(violation: ComplianceViolation): string {
  const { employeeName, actualValue, ruleCode } = violation;
  // A value such as "32 tuần" (32 weeks) would reveal as much as the rule's name.
  const isSecret = isMasked(violation);
  // A masked violation keeps the person's name but loses the value.
  if (employeeName) return [employeeName, !isSecret && actualValue].filter(Boolean).join(' · ');
  return isSecret || !ruleCode ? '' : `Vi phạm quy tắc ${ruleCode}`;
}

/** The most urgent alerts, for the manager's home. */
export function alertPreview(sources: Sources): AlertPreviewItem[] {
  const { teamAlerts, alertDay, violations, overdueApprovals, nearOtLimit } = sources;
  // Within a level, the earlier source wins the places: three hard violations leave none for
  // overdue approvals.
  const items: AlertPreviewItem[] = [
    ...teamAlerts.map((alert, index) => ({
      id: `ta-${alert.type}-${index}`,
      level: teamAlertLevel(alert),
      icon: alert.type === 'ot_overrun' ? ('time' as const) : ('log-in-outline' as const),
      ...teamAlertText(alert, sources),
      target: targetOf(alert, alertDay),
    })),
    ...violations.map((violation) => ({
      id: `viol-${violation.id}`,
      level: violation.severity === 'hard' ? ('urgent' as const) : ('warning' as const),
      icon: 'shield-half' as const,
      title: violationTitle(violation),
      body: violationBody(violation),
      target: violationPath(violation.id),
    })),
    ...(overdueApprovals > 0
      ? [
          {
            id: 'overdue',
            level: 'urgent' as const,
            icon: 'alert-circle' as const,
            title: `${overdueApprovals} đơn quá hạn duyệt`,
            body: 'Cần xử lý ngay để tránh chậm chốt kỳ lương.',
            target: PATH.HRM.APPROVAL_INBOX,
          },
        ]
      : []),
    ...nearOtLimit.map(({ employeeId, employeeName, percentUsed, usedHours, limitYear }) => ({
      id: `ot-${employeeId}`,
      level: 'warning' as const,
      icon: 'trending-up' as const,
      title: `${employeeName} dùng ${wholePercent(percentUsed)} quỹ OT năm`,
      body: `${dashboardNumber(usedHours ?? 0)}h / ${dashboardNumber(limitYear)}h năm`,
      target: PATH.HRM.OT_REPORT,
    })),
  ];
  // The sort is stable: alerts of one level keep their order.
  return items.sort((one, other) => LEVELS.indexOf(one.level) - LEVELS.indexOf(other.level)).slice(0, MOST);
}
