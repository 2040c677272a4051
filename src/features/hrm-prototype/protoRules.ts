import { greeting as greetingAt } from '@/features/hrm/home/greeting';
import { PT } from '@/theme/PT';
import { fromIsoDay, isCalendarDay, periodDays } from '@/utils/calendarDays';
import { roundDecimals } from '@/utils/decimals';
import { formatAmount } from '@/utils/money';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** By the hour of the phone. */
export const greeting = () => greetingAt(new Date().getHours());

/** The phone's hour and minute. */
export const clockNow = () => {
  const now = new Date();
  return `${twoDigits(now.getHours())}:${twoDigits(now.getMinutes())}`;
};

export const money = (amount: number) => `${formatAmount(amount)}đ`;

/** 2026-05-26 gives 26/05/2026. */
export const formatDate = (date: string) => date.split('-').reverse().join('/');

/** Minutes as "5h 28ph", "2h" or "45 phút". */
export function formatRemaining(minutes: number) {
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  if (hours === 0) return `${rest} phút`;
  return rest === 0 ? `${hours}h` : `${hours}h ${rest}ph`;
}

/** Seconds as "1h 05m", below an hour as "2m 05s". */
export function formatElapsed(seconds: number) {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  return hours >= 1 ? `${hours}h ${twoDigits(minutes)}m` : `${minutes}m ${twoDigits(seconds % 60)}s`;
}

/** Seconds as hours with exactly one decimal. */
export const formatHoursDecimal = (seconds: number) => `${roundDecimals(seconds / 3600, 1).toFixed(1)}h`;

export const round1 = (value: number) => roundDecimals(value, 1);

/** Of an overtime tile, by its percentage of the limit. */
export function otBarColor(percent: number) {
  if (percent >= 90) return PT.color.error.main;
  return percent >= 70 ? PT.color.warning.main : PT.color.domain.overtime;
}

/** Long enough without the blanks at its ends. */
export const isReason = (text: string, least = 10) => text.trim().length >= least;

const leadingNumber = (text = '') => parseInt(text, 10) || 0;

/** Whether somebody left more than an hour after the hour in which the shift ("06:00–14:00") ended. */
export function overtimeAfter(shiftTime: string, checkOut: string) {
  const [hours, minutes] = checkOut.split(':');
  const endHour = leadingNumber(shiftTime.split('–')[1]);
  return leadingNumber(hours) * 60 + leadingNumber(minutes) > endHour * 60 + 60;
}

/** The day on which the staff's forms are filled in. */
export const PROTO_TODAY = '2026-05-26';

/** Of an overtime quota, by its percentage of the limit. */
export function quotaFill(percent: number) {
  if (percent > 90) return PT.color.status.rejected;
  return percent > 75 ? PT.color.warning.main : PT.color.status.completed;
}

type LeavePeriod = {
  start: string;
  end: string;
  /** Counts once, whatever the length of the period. */
  halfDay: boolean;
  /** Weekdays, 0 for Sunday. */
  restDays: readonly number[];
  holidays: readonly { date: string; name: string }[];
};

/** What a period takes from the balance, and what it leaves out. */
export function leaveDays({ start, end, halfDay, restDays, holidays }: LeavePeriod) {
  const period = isCalendarDay(start) && isCalendarDay(end) ? periodDays({ startKey: start, endKey: end }) : [];
  const scheduled = period.filter((day) => !restDays.includes(fromIsoDay(day).getDay()));
  const skippedHolidays = holidays.filter(({ date }) => scheduled.includes(date)).map(({ name }) => name);
  const days = scheduled.length - skippedHolidays.length;
  return {
    days: halfDay && days > 0 ? days - 0.5 : days,
    skippedRest: period.length - scheduled.length,
    skippedHolidays,
  };
}
