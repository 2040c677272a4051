/*
 * Turns attendance, overtime and leave records into the texts, tones and percentages that the
 * employee's screen shows. The functions are pure and keep no state, so the components can call
 * them at each render. Dates are handled as year-first text, which sorts and compares correctly
 * without parsing.
 */
import type { HrmDayCell, HrmLegendItem } from '@/components/hrm';
import { ATTENDANCE_STATUS_TONE, type HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { roundDecimals } from '@/utils/decimals';
import { quotaFill } from '@/utils/hrm/quotaFill';
import { formatVnTime, type MonthRange } from '@/utils/vietnamTime';
import { isAnnualLeave } from '../../leaves/balanceRules';
import type { LeaveBalance } from '../../leaves/leavesApi';
import type { OtQuotaWindow } from '../../overtime/overtimeApi';
import type { AttendanceDailyItem, AttendanceDailySummary, EmployeeAttendanceShift } from '../reportsApi';

type Shift = EmployeeAttendanceShift;

/**
 * The hero card, the rows and the day strip all get their tone from this table through
 * `statusTone`, so a status looks the same in the three.
 */
const TONE = codeTable(ATTENDANCE_STATUS_TONE);
/** Undefined for an unknown status. */
export const statusTone = (status: Shift['status']): HrmTone | undefined => TONE[status ?? ''];

/**
 * Written by hand beside the status table: a status given another tone there needs its label moved
 * here too, or the strip and its legend disagree.
 */
export const EMPLOYEE_ATTENDANCE_LEGEND: readonly HrmLegendItem[] = [
  { tone: 'success', label: 'Đã hoàn thành' },
  { tone: 'brand', label: 'Đang làm' },
  { tone: 'warning', label: 'Nửa ngày / thiếu chấm ra' },
  { tone: 'danger', label: 'Vắng không phép' },
  { tone: 'purple', label: 'Nghỉ phép cả ngày' },
  { tone: 'neutral', label: 'Đã xếp ca (chưa vào)' },
];

/**
 * Both ends belong to the range: "2024-05-31" is within a range that ends on that day.
 */
export const isDayWithin = ({ from, to }: MonthRange, day: string): boolean => from <= day && day <= to;

/** "Tháng 5/2024"; empty for a range that begins with no month. */
export function monthLabel({ from }: MonthRange): string {
  // An empty `from` splits into one empty part, so `month` is undefined and the label is empty.
  const [year, month] = from.split('-');
  return year && month ? `Tháng ${Number(month)}/${year}` : '';
}

/**
 * A missing duration counts as 0 hours, and rounding comes after the sum so that errors don't add
 * up. Durations of 7.5, 8 and null with one night shift give hours "15.5", count 3, night 1 and a
 * share of about 33.3. No shifts give a share of 0 instead of dividing by zero.
 */
export function shiftFigures(shifts: readonly Shift[]) {
  const count = shifts.length;
  const night = shifts.filter(({ isNightShift }) => isNightShift).length;
  const hours = shifts.reduce((sum, { durationHours }) => sum + (durationHours || 0), 0);
  return { hours: String(roundDecimals(hours, 1)), count, night, nightShare: count ? (night / count) * 100 : 0 };
}

/** One cell for each shift, the earliest first: a day with two shifts has two. */
export const stripCells = (shifts: readonly Shift[]): HrmDayCell[] =>
  [...shifts]
    .sort((one, other) => (one.date < other.date ? -1 : Number(one.date > other.date)))
    .map(({ shiftId, date, status }) => ({
      date: shiftId,
      isoDate: date,
      label: String(Number(date.slice(-2))),
      tone: statusTone(status),
    }));

/** "08:00–17:00" */
const windowOf = ({ startTime, endTime }: Shift) => `${formatVnTime(startTime)}–${formatVnTime(endTime)}`;
export const shiftTitle = (shift: Shift): string => shift.shiftName || windowOf(shift);

/** Name, and what is special about the day. */
export const shiftNote = (shift: Shift): string =>
  [shiftTitle(shift), shift.dayType === 'holiday' && 'Lễ', shift.isNightShift && 'Ca đêm'].filter(Boolean).join(' · ');

/**
 * `open` stands in for a missing check-out: the hero card passes "..." for today, the history rows
 * pass "?". Both call this only when there is a check-in.
 */
export const timesText = ({ checkInTime, checkOutTime }: Shift, open: string): string =>
  `${formatVnTime(checkInTime)} → ${formatVnTime(checkOutTime) || open}`;

export const flagsText = ({ lateFlag, earlyLeaveFlag }: Shift): string =>
  [lateFlag && 'Đi muộn', earlyLeaveFlag && 'Về sớm'].filter(Boolean).join(' · ');

/**
 * The limits are inclusive: 90 is danger, 89.9 and 70 are warning, 69.9 is info.
 */
export const usageTone = (share: number): HrmTone => (share >= 90 ? 'danger' : share >= 70 ? 'warning' : 'info');

/** The share of the quota includes overtime that waits for approval; `used` doesn't. */
export function otUsage({ used, limit, pending }: OtQuotaWindow) {
  const { share } = quotaFill({ used, limit, pending: pending ?? 0 });
  return { share, tone: usageTone(share) };
}

/**
 * Inclusive: exactly 2 days left already turns the tile red.
 */
const LOW_LEAVE_DAYS = 2;

/** The figures of a person's annual leave; null if they have none. */
export function annualLeave(balances: readonly LeaveBalance[], employeeId: string) {
  // Takes the first annual row of this person; other kinds of leave are passed over.
  const row = balances.find((each) => each.employeeId === employeeId && isAnnualLeave(each));
  if (!row) return null;
  const { totalGranted: granted, available } = row;
  // The share is the part used up, while the tile's figure is what remains. 12 granted and 3
  // available give 75 and purple; 2 available give about 83.3 and danger. If `available` isn't a
  // number or nothing was granted, the share is 0, which also avoids dividing by zero.
  const isKnown = typeof available === 'number';
  const tone: HrmTone = isKnown && available <= LOW_LEAVE_DAYS ? 'danger' : 'purple';
  return { granted, available, tone, share: isKnown && granted > 0 ? ((granted - available) / granted) * 100 : 0 };
}

/**
 * Absence outranks lateness: a day with both is danger. Only the number 1 counts as absent.
 */
export const dailyTone = ({ absentFlag, lateCount, earlyLeaveCount }: AttendanceDailyItem): HrmTone =>
  absentFlag === 1 ? 'danger' : lateCount > 0 || earlyLeaveCount > 0 ? 'warning' : 'success';

/** Says whether the period is closed, and how many working days it has by the standard. */
export function summaryNotes({ periodLock, standardWorkingDays }: AttendanceDailySummary, employeeId: string) {
  // A lock marked unavailable is treated as not closed, and `lock` is then false instead of a
  // text.
  const isLocked = !!periodLock?.finalized && !periodLock.unavailable;
  const standard = standardWorkingDays?.find((each) => each.employeeId === employeeId);
  // An entry that is unavailable or has no number shows a dash. Without an entry for this employee
  // there is no note at all.
  const days = standard?.unavailable ? '—' : standard?.standardWorkingDays;
  return {
    lock:
      isLocked &&
      (periodLock.retroactiveAdjustment
        ? 'Kỳ đã chốt — có điều chỉnh hồi tố đẩy sang kỳ kế tiếp.'
        : 'Kỳ chấm công đã chốt.'),
    standard: standard && `Ngày công chuẩn trong kỳ: ${days ?? '—'}`,
  };
}
