import { twoDigits } from './twoDigits';

// Days and clock times in the phone's time zone, as its date and time dialogs return them.

/** A start and an end day; either may still be missing. */
export type DateRange = { from: Date | null; to: Date | null };

/** "05/03/2026" */
export const formatDay = (date: Date): string =>
  `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}/${date.getFullYear()}`;

/** "07:05" */
export const formatClock = (date: Date): string => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;

/** "2026-03-05" of the day that the phone shows; `toISOString` would give the day before until 7 in the morning. */
export const toIsoDay = (date: Date): string => formatDay(date).split('/').reverse().join('-');

/** The day in the phone's time zone at a time in milliseconds. */
export const phoneDayOf = (time: number): string => toIsoDay(new Date(time));

/** Midnight, in the phone's time zone, of the day in "2026-03-05…". */
export function fromIsoDay(text: string): Date {
  const [year, month, day] = text.slice(0, 10).split('-').map(Number);
  return new Date(year!, month! - 1, day);
}

/** The day this many days later; a negative number goes back. Calculated in UTC, where every day has 24 hours. */
export const addDays = (day: string, days: number): string =>
  new Date(Date.parse(`${day}T00:00:00Z`) + days * 86_400_000).toISOString().slice(0, 10);

/** The Monday of the day's week. A text that isn't a day is returned unchanged. */
export function weekStartOf(day: string): string {
  const weekday = fromIsoDay(day).getDay();
  return Number.isNaN(weekday) ? day : addDays(day, -((weekday + 6) % 7));
}

/** The column headings of a calendar, Monday to Sunday. */
export const WEEKDAYS = ['T2', 'T3', 'T4', 'T5', 'T6', 'T7', 'CN'] as const;

/** Monday to Sunday. */
export const weekDays = (monday: string): string[] => Array.from({ length: 7 }, (_, index) => addDays(monday, index));

/** Also false for a day that doesn't exist, such as "2026-02-31". */
export const isCalendarDay = (text: string): boolean =>
  /^\d{4}-\d\d-\d\d$/.test(text) && toIsoDay(fromIsoDay(text)) === text;

const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();

/** By calendar days; the times of day don't count. */
export const isOnOrBefore = (day: Date, other: Date): boolean => midnight(day) <= midnight(other);

/** The range with a new start. An end that is missing, or on an earlier day, is set to the start. */
export const withStart = ({ to }: DateRange, from: Date): DateRange => ({
  from,
  to: to && isOnOrBefore(from, to) ? to : from,
});

/** The week or calendar month that a screen shows, from its first to its last day. */
export type CalendarPeriod = { kind: 'tuan' | 'thang'; startKey: string; endKey: string };

export function weekPeriod(day: string): CalendarPeriod {
  const startKey = weekStartOf(day);
  return { kind: 'tuan', startKey, endKey: addDays(startKey, 6) };
}

export const monthStartOf = (day: string): string => `${day.slice(0, 7)}-01`;

export function monthPeriod(day: string): CalendarPeriod {
  const startKey = monthStartOf(day);
  // 31 days after the first of a month is always in the next month.
  return { kind: 'thang', startKey, endKey: addDays(monthStartOf(addDays(startKey, 31)), -1) };
}

export function periodDays({ startKey, endKey }: Omit<CalendarPeriod, 'kind'>): string[] {
  const days: string[] = [];
  for (let day = startKey; day <= endKey; day = addDays(day, 1)) days.push(day);
  return days;
}

/** The whole weeks, Monday to Sunday, that cover the day's month. */
export function monthGridDays(day: string): string[] {
  const { startKey, endKey } = monthPeriod(day);
  return periodDays({ startKey: weekStartOf(startKey), endKey: weekPeriod(endKey).endKey });
}

/** The time of an ISO text, or now if the text is missing or unreadable. */
const instantOf = (at: string | null | undefined) => {
  const instant = new Date(at ?? Date.now());
  return Number.isNaN(instant.getTime()) ? new Date() : instant;
};

/** The same clock time on the picked day, as a UTC text. */
export function withPickedDay(at: string | null | undefined, day: Date): string {
  const moved = instantOf(at);
  // All in one call: with the month set first, a 31st could overflow into the month after.
  moved.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return moved.toISOString();
}

/** The picked clock time on the same day, without seconds, as a UTC text. */
export function withPickedTime(at: string | null | undefined, time: Date): string {
  const moved = instantOf(at);
  moved.setHours(time.getHours(), time.getMinutes(), 0, 0);
  return moved.toISOString();
}

/** The day of `day` with the clock time of `time`, without seconds. */
export const combineDayTime = (day: Date, time: Date): Date =>
  new Date(day.getFullYear(), day.getMonth(), day.getDate(), time.getHours(), time.getMinutes());
