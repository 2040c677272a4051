/*
 * Calculates attendance figures at the moment of each call and stores none of them. A shift's
 * state and the present time first become a status in statusOf, and the grid, the daily items and
 * the dashboard count these statuses; alertsOf reads the states itself but grants the same 30
 * minutes after the end. Since the clock takes part, a shift can turn from planned to absent
 * without any change to its record.
 */
import type {
  AttendanceDailyItem,
  AttendanceGridDay,
  AttendanceStatus,
  EmployeeAttendanceShift,
  TeamAlert,
  TeamAlertType,
  TeamDashboard,
  TeamDashboardRow,
} from '@/features/hrm/reports/reportsApi';
import { employeeOf, lineOf, vnDay, type Employee } from './hrmEmployees';
import { balancesOf, hoursOff } from './hrmLeaves';
import { overtime, plannedSpan, quotaOf, workedOvertime } from './hrmOvertime';
import {
  endOf,
  hoursOf,
  hoursWorked,
  isPlanned,
  partsOf,
  shifts,
  shiftsBetween,
  spanOf,
  type ShiftRecord,
} from './hrmShifts';

// Reports are calculated from the shifts, leaves and overtime of the other services.

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const round = (value: number) => Math.round(value * 100) / 100;
/**
 * Rounds the total, not the parts: three times 0.333 gives 1, where rounding each part first would
 * give 0.99.
 */
const sum = <T>(list: readonly T[], read: (each: T) => number) =>
  round(list.reduce((total, each) => total + read(each), 0));

/**
 * Both ends are included, so the 1st to the 3rd gives three days, and a range that ends before it
 * starts gives none. Counting in UTC keeps each step at exactly 24 hours.
 */
export const daysBetween = (from: string, to: string) =>
  Array.from({ length: Math.max(0, (Date.parse(to) - Date.parse(from)) / DAY + 1) }, (_, index) =>
    new Date(Date.parse(from) + index * DAY).toISOString().slice(0, 10),
  );

const startOf = ({ date, snapshot }: ShiftRecord) => spanOf(date, partsOf(snapshot)[0]!)[0];
const isLive = ({ state }: ShiftRecord) => state !== 'cancelled';
export const liveShifts = (employeeId: string, from: string, to: string) =>
  shiftsBetween(employeeId, from, to).filter(isLive);

/** null while an attendance outside the rules awaits its approval. */
function statusOf(shift: ShiftRecord): AttendanceStatus | null {
  const now = Date.now();
  switch (shift.state) {
    case 'leave':
      return 'Nghỉ phép cả ngày';
    case 'partial_leave':
      return 'Nghỉ phép nửa ngày';
    case 'absent':
      return 'Vắng mặt không phép';
    case 'needs_review':
      // A check-in in either part is enough. Otherwise control falls through to the next case, so
      // these two have to stay in this order.
      if (shift.actualCheckIn || shift.actualCheckInP2) return 'Đã hoàn thành';
    // Without a check-in, the shift counts as scheduled.
    case 'scheduled':
      return now < endOf(shift) ? 'Đã xếp ca' : 'Vắng mặt không phép';
    case 'in_progress':
    case 'on_break':
      // With an end at 22:00, the shift still counts as running at 22:30 and lacks its check-out
      // after that.
      return now <= endOf(shift) + 30 * MINUTE ? 'Đang làm' : 'Thiếu chấm ra';
    case 'missing_checkout':
    case 'missing_part2':
      return 'Thiếu chấm ra';
    case 'bypass_pending':
      return null;
    // Takes in completed shifts and full-day business trips, and also any state added later
    // without a case of its own.
    default:
      return 'Đã hoàn thành';
  }
}

const flagsOf = ({ flags }: ShiftRecord) => ({
  lateFlag: !!flags?.late_check_in,
  earlyLeaveFlag: !!flags?.early_leave,
});

export function attendedShift(shift: ShiftRecord): EmployeeAttendanceShift {
  const { id, employeeId, date, snapshot, actualCheckIn, actualCheckOut } = shift;
  // A plain date is read as midnight UTC, so the UTC weekday is right in whatever time zone the
  // server runs.
  const weekday = new Date(date).getUTCDay();
  return {
    shiftId: id,
    employeeId,
    date,
    shiftName: snapshot.name,
    startTime: new Date(startOf(shift)).toISOString(),
    endTime: new Date(endOf(shift)).toISOString(),
    durationHours: round(hoursOf(date, snapshot)),
    dayType: weekday === 0 ? 'sunday' : weekday === 6 ? 'saturday' : 'weekday',
    isNightShift: snapshot.type === 'overnight',
    status: statusOf(shift),
    ...flagsOf(shift),
    checkInTime: actualCheckIn,
    checkOutTime: actualCheckOut,
    actualWorkedHours: hoursWorked(shift),
  };
}

/**
 * A shift that lacks its check-out still counts as worked. The type admits null so that the result
 * of statusOf can be looked up directly.
 */
const WORKED: readonly (string | null)[] = ['Đã hoàn thành', 'Đang làm', 'Thiếu chấm ra'];

export function gridDays(employeeId: string, from: string, to: string): Record<string, AttendanceGridDay> {
  const days: Record<string, AttendanceGridDay> = {};
  for (const shift of liveShifts(employeeId, from, to)) {
    const status = statusOf(shift);
    // The first shift of a day that has a status fills the cell; one awaiting approval is passed
    // over, so a later shift can take its place.
    if (!status || days[shift.date]) continue;
    // Worked shifts count 1, or 0.5 if some hours were taken off; a half-day leave counts 0.5, and
    // planned shifts, absences and full-day leaves count 0.
    const workUnits = WORKED.includes(status) ? (hoursOff(shift) ? 0.5 : 1) : status === 'Nghỉ phép nửa ngày' ? 0.5 : 0;
    days[shift.date] = { status, lateFlag: flagsOf(shift).lateFlag, workUnits };
  }
  return days;
}

export const dailyItems = (employee: Employee, from: string, to: string): AttendanceDailyItem[] =>
  [...new Set(liveShifts(employee.id, from, to).map(({ date }) => date))]
    .filter((date) => date <= vnDay())
    .map((date) => {
      // The date comes from a live shift, so this list isn't empty and the test with every can't
      // succeed by default. On a day with two shifts, absentFlag is 1 only if both were missed.
      const ofDay = liveShifts(employee.id, date, date);
      return {
        employeeId: employee.id,
        date,
        workedHours: sum(ofDay, (shift) => hoursWorked(shift) ?? 0),
        scheduledHours: sum(ofDay, (shift) => hoursOf(date, shift.snapshot)),
        lateCount: ofDay.filter((shift) => flagsOf(shift).lateFlag).length,
        earlyLeaveCount: ofDay.filter((shift) => flagsOf(shift).earlyLeaveFlag).length,
        absentFlag: Number(ofDay.every((shift) => statusOf(shift) === 'Vắng mặt không phép')),
        selfiePresentFlag: Number(ofDay.some(({ attendanceLayers }) => attendanceLayers?.selfie)),
        protectedFlag: !!employee.protectedStatuses?.some(({ isActive }) => isActive),
      };
    });

/** The manager and everybody they lead, as in the roster. */
const teamOf = (managerId: string) =>
  [employeeOf(managerId)!, ...lineOf(managerId).map(({ employee }) => employee)].filter(isPlanned);

const overtimeOf = (ids: readonly string[], inPeriod: (date: string) => boolean) =>
  sum(
    overtime.value.filter(({ employeeId, date }) => ids.includes(employeeId) && inPeriod(date)),
    workedOvertime,
  );

export function dashboardOf(managerId: string, from: string, to: string): TeamDashboard {
  const team = teamOf(managerId);
  const ids = team.map(({ id }) => id);
  const today = vnDay();
  // Not limited to the period: the figures for today are needed even if today lies outside it.
  const inTeam = shifts.value.filter((shift) => isLive(shift) && ids.includes(shift.employeeId));
  const on = (date: string) => inTeam.filter((shift) => shift.date === date);
  const having = (list: ShiftRecord[], status: AttendanceStatus) => list.filter((shift) => statusOf(shift) === status);
  const lateOf = (list: ShiftRecord[]) => list.filter((shift) => flagsOf(shift).lateFlag).length;

  const rows = daysBetween(from, to < today ? to : today).map((date): TeamDashboardRow => {
    const ofDay = on(date);
    const hours = (status: AttendanceStatus) => sum(having(ofDay, status), (shift) => hoursOf(date, shift.snapshot));
    // Leave hours add full-day leaves whole, half-day leaves at half their planned hours, and the
    // result of hoursOff: 8 + 8 / 2 + 2 = 14.
    return {
      date,
      headcount: team.filter(({ joinDate }) => joinDate <= date).length,
      lateCount: lateOf(ofDay),
      absentCount: having(ofDay, 'Vắng mặt không phép').length,
      totalLeaveHours: round(hours('Nghỉ phép cả ngày') + hours('Nghỉ phép nửa ngày') / 2 + sum(ofDay, hoursOff)),
      totalOtHours: overtimeOf(ids, (day) => day === date),
    };
  });

  const now = on(today).filter((shift) => statusOf(shift) !== 'Nghỉ phép cả ngày');
  const present = now.filter(({ actualCheckIn }) => actualCheckIn).length;
  // Past days only, as today's shifts may still be running. A shift awaiting approval counts as
  // due but not as worked, so it lowers the rate until the decision.
  const due = inTeam.filter(
    (shift) => shift.date >= from && shift.date <= to && shift.date < today && statusOf(shift) !== 'Nghỉ phép cả ngày',
  );
  const units = due.filter((shift) => WORKED.includes(statusOf(shift))).length;
  // The overtime card covers the whole month in which the period begins, however long the period
  // is.
  const month = from.slice(0, 7);
  const monthBefore = new Date(Date.parse(`${month}-01`) - DAY).toISOString().slice(0, 7);
  const [hours, hoursBefore] = [month, monthBefore].map((each) => overtimeOf(ids, (day) => day.startsWith(each)));
  // Rates are null when there is nothing to divide by; 7 of 9 present gives 77.78. Overtime of 12
  // hours after 10 gives 20 percent, and a month before without overtime gives 0.
  return {
    rows,
    summary: {
      asOfDate: today,
      present,
      totalScheduled: now.length,
      late: lateOf(now),
      onLeave: having(on(today), 'Nghỉ phép cả ngày').length,
      attendanceRatePct: now.length ? round((present / now.length) * 100) : null,
      periodAttendanceRatePct: due.length ? round((units / due.length) * 100) : null,
      periodWorkUnits: units,
      periodScheduledDays: due.length,
    },
    dataFreshnessAt: new Date().toISOString(),
    teamCards: {
      overtimeMonth: {
        totalHours: hours!,
        deltaPercent: hoursBefore ? Math.round((hours! / hoursBefore - 1) * 100) : 0,
        employeesNearLimit: team
          .map(({ id, fullName }) => {
            const { used, limit } = quotaOf(id, month).year;
            const percentUsed = round((used / limit) * 100);
            return { employeeId: id, employeeName: fullName, usedHours: used, limitYear: limit, percentUsed };
          })
          .filter(({ percentUsed }) => percentUsed >= 80),
      },
      lowLeaveBalance: {
        thresholdDays: 10,
        employees: team.flatMap((employee) => {
          const annual = balancesOf(employee, Number(today.slice(0, 4))).find(
            ({ leaveTypeSlug: slug }) => slug === 'annual',
          );
          // Without an annual balance the value is Infinity, so the employee isn't listed as
          // running low.
          const remainingDays = annual?.available ?? Infinity;
          const { id: employeeId, fullName: employeeName, employeeCode } = employee;
          return remainingDays < 10 ? [{ employeeId, employeeName, employeeCode, remainingDays }] : [];
        }),
      },
    },
  };
}

/** Missing check-ins and check-outs, and overtime that runs too long, of the manager and everybody they lead. */
export function alertsOf(managerId: string, date: string): TeamAlert[] {
  const now = Date.now();
  const ids = [managerId, ...lineOf(managerId).map(({ employee }) => employee.id)];
  // The minutes count from since, not from the moment the alert became due: with a start at 08:00
  // and a threshold of 15, the alert at 08:20 says 20 minutes, and from 09:00 it is critical.
  const alert = (type: TeamAlertType, employeeId: string, since: number): TeamAlert => {
    const overdueMinutes = Math.floor((now - since) / MINUTE);
    const referenceTime = new Date(since).toISOString();
    return { type, severity: overdueMinutes >= 60 ? 'critical' : 'warning', employeeId, overdueMinutes, referenceTime };
  };
  const ofShifts = shifts.value
    .filter((shift) => shift.date === date && ids.includes(shift.employeeId))
    .flatMap((shift) => {
      const [start, end] = [startOf(shift), endOf(shift)];
      const isLate = now > start + (shift.snapshot.timeMarkers.lateThreshold ?? 15) * MINUTE;
      if (shift.state === 'scheduled' && isLate && now < end)
        return [alert('missing_check_in', shift.employeeId, start)];
      const isOver = now > end + 30 * MINUTE;
      return shift.state === 'in_progress' && isOver ? [alert('missing_check_out', shift.employeeId, end)] : [];
    });
  // The date isn't applied here: overtime still in progress after its planned end is reported
  // whatever day it belongs to.
  const ofOvertime = overtime.value
    .filter(({ employeeId, state }) => state === 'in_progress' && ids.includes(employeeId))
    .map((request) => ({ employeeId: request.employeeId, end: plannedSpan(request)[1] }))
    .filter(({ end }) => end < now)
    .map(({ employeeId, end }) => alert('ot_overrun', employeeId, end));
  return [...ofShifts, ...ofOvertime];
}

export function identityOf(id: string) {
  // The id must belong to an employee; if none is found, this line throws.
  const { fullName, employeeCode, joinDate, primaryAppointment, primaryLocation } = employeeOf(id)!;
  // Seniority counts months of 30.44 days, rounded down: 365 days give 11, 366 give 12. A join
  // date in the future gives 0.
  return {
    fullName,
    employeeCode,
    jobTitleName: primaryAppointment.jobTitle?.name,
    orgUnitName: primaryAppointment.orgUnit?.name,
    locationName: primaryLocation.location.name,
    seniorityMonths: Math.max(0, Math.floor((Date.now() - Date.parse(joinDate)) / (30.44 * DAY))),
  };
}
