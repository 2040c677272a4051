/*
 * Turns dates, weekly schedules and salary limits into short texts for the profile. Missing or
 * unusable input gives "—", an empty text or undefined depending on the function, and callers use
 * undefined to leave out a row.
 */
import { formatMoney } from '@/utils/money';
import { formatVnDate } from '@/utils/vietnamTime';
import { WEEKDAY_LABEL } from '../employees/employeeLabels';
import type { AppointmentHistoryEntry, EmployeeProfile, LocationAssignment } from '../employees/employeesApi';

/** How long somebody has been here, by the phone's calendar. */
export function seniorityLabel(since: string | null | undefined, now: Date): string {
  // Cutting to ten characters drops a time. Text that isn't a date gives NaN or missing parts,
  // which the next line rejects.
  const [year, month, day] = (since ?? '').slice(0, 10).split('-').map(Number);
  if (!year || !month || !day) return '—';
  // getMonth counts from 0, hence the + 1. From March 2024 to May 2026: 24 + 4 + 1 − 3 = 26, which
  // is 2 years and 2 months.
  const whole = (now.getFullYear() - year) * 12 + now.getMonth() + 1 - month;
  // A month counts only once its day is reached. A start in the future goes below zero and reads
  // "—".
  const months = now.getDate() < day ? whole - 1 : whole;
  if (months < 0) return '—';
  const [years, rest] = [Math.floor(months / 12), months % 12];
  if (!years) return `${rest} tháng`;
  return rest ? `${years} năm ${rest} tháng` : `${years} năm`;
}

type WeekConfig = NonNullable<EmployeeProfile['workScheduleRuleSummary']>['weekConfig'];

/**
 * Entries that are null are skipped as well as free days.
 */
const workingDaysOf = (week: WeekConfig) => (week ?? []).filter((day) => day?.isWorking);

export const workingDaysText = (week: WeekConfig): string =>
  workingDaysOf(week)
    .map(({ dayOfWeek }) => WEEKDAY_LABEL[dayOfWeek])
    .filter(Boolean)
    .join(', ');

/** The working hours of each day, or only once if they are the same every day; undefined without a working day. */
export function workHoursText(week: WeekConfig): string | undefined {
  const days = workingDaysOf(week);
  if (!days.length) return undefined;
  const hours = (day: (typeof days)[number]) => `${day.workHours ?? '—'}h`;
  // If no day states its hours, they are equal too, and the result is "—h/ngày".
  if (days.every(({ workHours }) => workHours === days[0]!.workHours)) return `${hours(days[0]!)}/ngày`;
  return days.map((day) => `${WEEKDAY_LABEL[day.dayOfWeek] ?? ''}: ${hours(day)}`).join(', ');
}

export function periodText({ startDate, endDate }: Pick<LocationAssignment, 'startDate' | 'endDate'>): string {
  if (endDate) return `${formatVnDate(startDate)} – ${formatVnDate(endDate)}`;
  return startDate ? `Từ ${formatVnDate(startDate)}` : '';
}

/** The salary band as it was when somebody was appointed. */
export function salaryBandText(
  history: readonly AppointmentHistoryEntry[] | undefined,
  appointmentId: string | undefined,
): string | undefined {
  const { salaryMinSnapshot: min, salaryMaxSnapshot: max } = history?.find(({ id }) => id === appointmentId) ?? {};
  // The loose comparison catches null and undefined but keeps 0 as a valid limit.
  if (min == null || max == null) return undefined;
  return [min, max].map((num) => formatMoney({ num, currency: '₫' })).join(' – ');
}
