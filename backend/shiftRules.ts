/*
 * Judges whether one planned shift can go ahead, and supplies the date arithmetic and overlap test
 * for that. `verdictOf` checks in a fixed order and returns at the first check that blocks: the
 * plan itself, then clashes with the employee's other shifts, then the hard limits. Only a plan
 * that gets past these is measured against the limits that merely warn. The other shifts come from
 * the shared `shifts` store, which is read here and not changed.
 */
import type { RosterAssignOutcome, RosterBulkItem, ShiftViolation } from '@/features/hrm/shifts/rostersApi';
import { employeeOf, leads, vnDay } from './data/hrmEmployees';
import { isAwayAllDay } from './data/hrmLeaves';
import { hoursOf, partsOf, shifts, snapshotOf, spanOf, type ShiftRecord, type TemplateRecord } from './data/hrmShifts';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** A shift that a manager wants to plan. `insteadOf`: the shifts that it would replace. */
export type Plan = {
  employeeId: string;
  date: string;
  template: TemplateRecord | undefined;
  locationId: string;
  insteadOf?: ShiftRecord[];
};
export type Verdict = Pick<RosterBulkItem, 'violationCode' | 'reason' | 'violations'> & {
  outcome: Extract<RosterAssignOutcome, 'valid' | 'warned' | 'blocked'>;
};

const blocked = (violationCode: string, reason?: string): Verdict => ({ outcome: 'blocked', violationCode, reason });

/** The Monday of a date's week. */
export function mondayOf(date: string): string {
  const time = Date.parse(date);
  // `getUTCDay` starts at Sunday = 0, so `(day + 6) % 7` gives the days since Monday: 0 for a
  // Monday, 6 for a Sunday, which therefore belongs to the week before it. A plain `YYYY-MM-DD`
  // parses as UTC midnight, so the server's time zone can't move the day.
  return new Date(time - ((new Date(time).getUTCDay() + 6) % 7) * DAY).toISOString().slice(0, 10);
}
export const dayAfter = (date: string, days: number) =>
  new Date(Date.parse(date) + days * DAY).toISOString().slice(0, 10);

/**
 * One start and end in milliseconds for each part of the shift, so the time between two parts
 * counts as free.
 */
const spans = ({ date, snapshot }: Pick<ShiftRecord, 'date' | 'snapshot'>) =>
  partsOf(snapshot).map((part) => spanOf(date, part));

/**
 * The comparisons are strict: a shift that starts at the moment the other ends doesn't overlap it.
 */
export const overlap = (one: ShiftRecord, other: ShiftRecord): boolean =>
  spans(one).some(([from, to]) => spans(other).some(([start, end]) => from < end && start < to));

/**
 * The value is rounded to one decimal for the answer, after the caller has compared the exact one.
 * A day of 12.04 hours breaks the limit of 12 but is reported as 12.
 */
const rule = (
  ruleCode: string,
  ruleName: string,
  thresholdLimit: number,
  actualValue: number,
  legalRef: string,
): ShiftViolation => ({
  ruleCode,
  ruleName,
  thresholdLimit,
  actualValue: Math.round(actualValue * 10) / 10,
  legalRef,
  field: 'compliance',
});

/** Whether a manager may plan this shift: `valid`, `warned` (only with an approval) or `blocked`. */
export function verdictOf(
  managerId: string,
  { employeeId, date, template, locationId, insteadOf = [] }: Plan,
): Verdict {
  const employee = employeeOf(employeeId);
  if (!employee) return blocked('EMPLOYEE_NOT_FOUND');
  if (!leads(managerId, employeeId)) return blocked('RBAC_OUT_OF_SCOPE', 'out_of_scope');
  if (!template) return blocked('SHIFT_TEMPLATE_NOT_FOUND');
  if (template.state !== 'active') return blocked('SHIFT_TEMPLATE_DEACTIVATED');
  // A template without locations fits no store and is blocked here too.
  if (!template.locations?.some(({ id }) => id === locationId)) return blocked('SHIFT_TEMPLATE_LOCATION_MISMATCH');
  if (!['active', 'on_assignment'].includes(employee.status)) return blocked('SHIFT_EMPLOYEE_NOT_ACTIVE');
  if (!employee.primaryAppointment.requiresAttendance)
    return blocked('SHIFT_EMPLOYEE_ATTENDANCE_EXEMPT', 'attendance_exempt');
  // Compares text, which is right only while both dates are written as `YYYY-MM-DD`. Today is
  // still allowed.
  if (date < vnDay()) return blocked('SHIFT_DATE_IN_PAST');

  const snapshot = snapshotOf(template);
  const wanted = spans({ date, snapshot });
  // `includes` compares references, so `insteadOf` has to hold the records from `shifts`
  // themselves. A copy would still count as another shift and clash with its own replacement.
  const others = shifts.value.filter(
    (each) => each.employeeId === employeeId && each.state !== 'cancelled' && !insteadOf.includes(each),
  );
  // Hours between each part of a nearby shift and each part of the planned one; negative means
  // overlap. Neighbouring days are included because an overnight shift can reach into the next
  // date. Example: the other shift ends at 22:00 and this one runs 06:00 to 14:00 the next day, so
  // `start - to` is 8, `from - end` is negative, and the gap is 8.
  const gaps = others
    .filter((each) => Math.abs(Date.parse(each.date) - Date.parse(date)) <= DAY)
    .flatMap((each) =>
      spans(each).flatMap(([from, to]) =>
        wanted.map(([start, end]) => ({ hours: Math.max(start - to, from - end) / HOUR, sameDay: each.date === date })),
      ),
    );
  if (gaps.some(({ hours }) => hours < 0)) return blocked('SHIFT_CONFLICT_OVERLAP', 'overlap');
  if (isAwayAllDay(employeeId, date) || others.some((each) => each.date === date && each.state === 'leave'))
    return blocked('SHIFT_LEAVE_CONFLICT_FULL_DAY');

  const isProtected = employee.protectedStatuses?.some(({ isActive, nightConsented }) => isActive && !nightConsented);
  const hours = hoursOf(date, snapshot);
  // Starts from the planned shift's own hours. Leave on this date has already returned above, so
  // it can't be in the sum.
  const onDay = others
    .filter((each) => each.date === date)
    .reduce((sum, each) => sum + hoursOf(date, each.snapshot), hours);
  const hard = [
    ...(isProtected && template.type === 'overnight'
      ? [rule('NIGHT_WORK', 'Nhân viên được bảo vệ không làm ca đêm', 0, hours, 'Điều 137 Bộ luật Lao động 2019')]
      : []),
    ...(onDay > 12
      ? [rule('DAY_HOURS', 'Số giờ làm tối đa trong ngày', 12, onDay, 'Điều 107 Bộ luật Lao động 2019')]
      : []),
  ];
  // Hard violations return before the soft limits are worked out, so an answer never mixes the two
  // kinds.
  if (hard.length)
    return {
      outcome: 'blocked',
      violationCode: 'SHIFT_COMPLIANCE_HARD_VIOLATION',
      reason: 'compliance',
      violations: hard,
    };

  const monday = mondayOf(date);
  // Days of leave stay out of the week's hours. The sum again starts from the planned shift, so 42
  // hours elsewhere plus 8 gives 50 and a warning, while exactly 48 passes.
  const inWeek = others
    .filter((each) => mondayOf(each.date) === monday && each.state !== 'leave')
    .reduce((sum, each) => sum + hoursOf(each.date, each.snapshot), hours);
  // Gaps within the same date are left out, so a split day doesn't count as too little rest.
  // Without a shift on a neighbouring day the result is `Infinity`, which passes the limit.
  const rest = Math.min(...gaps.filter(({ sameDay }) => !sameDay).map((gap) => gap.hours), Infinity);
  const soft = [
    ...(inWeek > 48
      ? [rule('WEEK_HOURS', 'Số giờ làm tối đa trong tuần', 48, inWeek, 'Điều 105 Bộ luật Lao động 2019')]
      : []),
    ...(rest < 8 ? [rule('REST_BETWEEN', 'Số giờ nghỉ giữa hai ca', 8, rest, 'Điều 110 Bộ luật Lao động 2019')] : []),
  ];
  return soft.length
    ? {
        outcome: 'warned',
        violationCode: 'SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER',
        reason: 'compliance',
        violations: soft,
      }
    : { outcome: 'valid' };
}
