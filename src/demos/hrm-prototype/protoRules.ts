import { greeting as greetingAt } from '@/features/hrm/home/greeting';
import { PT } from '@/theme/PT';
import { formatClock, fromIsoDay, isCalendarDay, periodDays } from '@/utils/calendarDays';
import { roundDecimals } from '@/utils/decimals';
import { formatAmount } from '@/utils/money';
import { twoDigits } from '@/utils/twoDigits';

/** The greeting for the current hour of the phone's clock. */
export const greeting = () => greetingAt(new Date().getHours());

/** The phone's hour and minute. */
export const clockNow = () => formatClock(new Date());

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

/** Rounded to a whole number. */
export const percentOf = (part: number, whole: number) => Math.round((part / whole) * 100);

/** Colour of an overtime bar, by the percentage of the limit. */
export function otBarColor(percent: number) {
  if (percent >= 90) return PT.color.error.main;
  return percent >= 70 ? PT.color.warning.main : PT.color.domain.overtime;
}

/** Whether the text is long enough. Spaces at the start and end don't count. */
export const isReason = (text: string, least = 10) => text.trim().length >= least;

const leadingNumber = (text = '') => parseInt(text, 10) || 0;

/**
 * Whether the check-out was more than an hour after the shift ("06:00–14:00"). Only the hour of the shift's end counts.
 */
export function overtimeAfter(shiftTime: string, checkOut: string) {
  const [hours, minutes] = checkOut.split(':');
  const endHour = leadingNumber(shiftTime.split('–')[1]);
  return leadingNumber(hours) * 60 + leadingNumber(minutes) > endHour * 60 + 60;
}

/** "Today" in the staff's forms. */
export const PROTO_TODAY = '2026-05-26';

/** Colour of an overtime quota, by the percentage of the limit. */
export function quotaFill(percent: number) {
  if (percent > 90) return PT.color.status.rejected;
  return percent > 75 ? PT.color.warning.main : PT.color.status.completed;
}

type LeavePeriod = {
  start: string;
  end: string;
  /** Takes half a day off the whole period, however long it is. */
  halfDay: boolean;
  /** Weekdays, 0 for Sunday. */
  restDays: readonly number[];
  holidays: readonly { date: string; name: string }[];
};

/** How many days a period takes from the balance, how many rest days it skips, and which holidays. */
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

/** Minutes since midnight for a typed time such as "9:30". NaN if the text is no time. */
export function typedMinutes(time: string) {
  const [hours = '', minutes = ''] = time.split(':');
  return parseInt(hours, 10) * 60 + parseInt(minutes, 10);
}

/** Planned overtime in hours, to a tenth. 0 if a time can't be read, or if the end isn't after the start. */
export function plannedHours(start: string, end: string) {
  const minutes = typedMinutes(end) - typedMinutes(start);
  return minutes > 0 ? Number((minutes / 60).toFixed(1)) : 0;
}

/** Compares running overtime with the limit of four hours a day. */
export function overtimeStage(seconds: number) {
  if (seconds >= 4 * 3600) return 'overrun';
  return seconds >= 3.5 * 3600 ? 'warning' : 'normal';
}

type Verdict = { status: 'pass' | 'warning' | 'blocked'; message: string; detail: string; tier?: string };

/** The verdict of the labour rules on a shift. Without a day, typed as "2026-05-21", there is none. */
export function validateShift(
  employee: { id: number; weekHours: number } | undefined,
  day: string,
  template: { code: string } | undefined,
): Verdict | undefined {
  if (!employee || !template || !day) return undefined;
  const { id, weekHours } = employee;
  if (id === 4 && day === '2026-05-21')
    return {
      status: 'blocked',
      message: 'Trùng lịch làm việc',
      detail: 'NV đã có ca khác trong ngày 21/05. Hãy huỷ ca cũ trước khi xếp ca mới.',
      tier: 'BR-03',
    };
  if (id === 3 && template.code === 'CT')
    return {
      status: 'blocked',
      message: 'Vi phạm rule bảo vệ NV',
      detail: 'NV dưới 18 tuổi không được xếp ca đêm theo Luật Lao động Việt Nam 2019, Điều 145.',
      tier: 'BR-05',
    };
  if (weekHours >= 40)
    return {
      status: 'warning',
      message: 'Vượt giới hạn giờ làm trong tuần',
      detail: `NV đã làm ${weekHours}h tuần này, ca mới sẽ vượt 48h. Cần lý do phê chuẩn ngoại lệ.`,
      tier: 'BR-05',
    };
  return {
    status: 'pass',
    message: 'Đủ điều kiện xếp ca',
    detail: 'Không có xung đột về lịch trình hay tuân thủ pháp luật.',
  };
}
