import { twoDigits } from './twoDigits';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Vietnam is 7 hours ahead of UTC all year. */
const VN_OFFSET = 7 * HOUR;

type Text = string | null | undefined;

/** A start and an end as the shifts service sends them: "2024-05-01T08:30:00+07:00" or "08:30:00". */
type TimeWindow = { start?: string | null; end?: string | null };
export type ShiftSnapshot = {
  type?: string | null;
  splitParts?: readonly TimeWindow[] | null;
  timeMarkers?: TimeWindow | null;
};
export type DeadlineLabel = { label: string; overdue: boolean };
/** Two calendar dates "YYYY-MM-DD", both included. */
export type MonthRange = { from: string; to: string };

/** An ISO text with Vietnam's time in spite of its "Z": 17:05 UTC on 30 April gives "2024-05-01T00:05:00.000Z". */
const vnIso = (time: number) => new Date(time + VN_OFFSET).toISOString();

const BEGINS_WITH_DAY = /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])(?!\d)/;

/**
 * The time in milliseconds; NaN for a text that isn't an ISO time. `Date.parse` alone would read "Ca 2" as 1 February
 * in browsers, and "2024-13-45" as a day of the next year on Android.
 */
export const parseInstant = (text: Text): number => (BEGINS_WITH_DAY.test(text ?? '') ? Date.parse(text!) : NaN);

/** `vnIso` of a text; undefined if it isn't a time. */
function vnIsoOf(text: string): string | undefined {
  const time = parseInstant(text);
  return Number.isNaN(time) ? undefined : vnIso(time);
}

/** "2024-05-01…" becomes "01/05/2024", without a change of time zone; any other text stays. */
export function dateAsWritten(text: string): string {
  const [year, month, day] = text.slice(0, 10).split('-');
  return year && month && day ? `${day}/${month}/${year}` : text;
}

const clockAsWritten = (text: string) => text.slice(11, 16);

export const formatVnDate = (at: Text): string => (at ? dateAsWritten(vnIsoOf(at) ?? at) : '');

export const formatVnTime = (at: Text): string => (at ? clockAsWritten(vnIsoOf(at) ?? at) : '');

export const formatVnDateTime = (at: Text): string =>
  [formatVnDate(at), formatVnTime(at)].filter((part) => part !== '').join(' ');

/** The clock time of a shift, as written: it is the restaurant's, even on a phone in another time zone. */
export function markerTime(marker: Text): string {
  if (!marker) return '';
  if (marker.includes('T')) return clockAsWritten(marker);
  return /^\d\d:\d\d:\d\d/.test(marker) ? marker.slice(0, 5) : marker;
}

export function formatShiftWindow(window: TimeWindow | null | undefined): string {
  if (!window?.start) return '';
  return [markerTime(window.start), markerTime(window.end)].filter((time) => time !== '').join(' – ');
}

/** The time windows of a split shift; an empty list for any other. */
export const shiftSplitWindows = (shift: ShiftSnapshot | null | undefined): string[] =>
  shift?.type === 'split' && Array.isArray(shift.splitParts)
    ? shift.splitParts.map(formatShiftWindow).filter((window) => window !== '')
    : [];

export const formatShiftSnapshotWindow = (shift: ShiftSnapshot | null | undefined): string =>
  shiftSplitWindows(shift).join(' · ') || formatShiftWindow(shift?.timeMarkers);

/** A date and a clock time of Vietnam, as the services read them: "2024-05-01T08:30:00+07:00". */
export function buildVnIso(date: Text, time: Text): string {
  if (!date || !time) return '';
  return `${date.slice(0, 10)}T${time}${time.length <= 5 ? ':00' : ''}+07:00`;
}

const WEEKDAYS = ['CN', 'Th2', 'Th3', 'Th4', 'Th5', 'Th6', 'Th7'];

/** The weekday of the date as written, without a change of time zone. */
export const vnWeekday = (date: Text): string => WEEKDAYS[new Date(parseInstant(date?.slice(0, 10))).getUTCDay()] ?? '';

/** Whole minutes as "2 ngày", "3 giờ" or "5 phút", rounded down. */
export function span(minutes: number): string {
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  if (days >= 1) return `${days} ngày`;
  return hours >= 1 ? `${hours} giờ` : `${minutes} phút`;
}

export function relativeDeadline(at: Text, now = Date.now()): DeadlineLabel {
  const gap = parseInstant(at) - now;
  if (Number.isNaN(gap)) return { label: '', overdue: false };
  const overdue = gap < 0;
  return { label: `${overdue ? 'Quá hạn' : 'Còn'} ${span(Math.round(Math.abs(gap) / 60_000))}`, overdue };
}

const isAmount = (hours: number | null | undefined): hours is number => typeof hours === 'number' && hours >= 0;

export const formatWaitSpan = (hours: number | null | undefined): string =>
  isAmount(hours) ? span(Math.round(hours * 60)) : '';

/** "7h 30p" */
export function formatWorkHours(hours: number | null | undefined): string {
  if (!isAmount(hours)) return '—';
  const minutes = Math.round((hours % 1) * 60);
  const whole = Math.floor(hours) + (minutes === 60 ? 1 : 0);
  return minutes % 60 ? `${whole}h ${twoDigits(minutes)}p` : `${whole}h`;
}

/** The calendar date in Vietnam at a time in milliseconds, which must be finite. */
export const ictDayOf = (time: number): string => vnIso(time).slice(0, 10);
export const ictTodayIso = (): string => ictDayOf(Date.now());
export const ictYesterdayIso = (): string => ictDayOf(Date.now() - DAY);
export const ictHourNow = (): number => Number(vnIso(Date.now()).slice(11, 13));
export const ictCurrentYear = (): number => Number(ictTodayIso().slice(0, 4));

/** The first and last day of a month; `month` is 1 to 12. */
export function monthRangeOf(year: number, month: number): MonthRange {
  const start = `${year}-${twoDigits(month)}`;
  // Day 0 of the next month is the last of this one.
  return { from: `${start}-01`, to: `${start}-${twoDigits(new Date(Date.UTC(year, month, 0)).getUTCDate())}` };
}

/** The month of a day, or of a text like "2027-01". */
export const monthRangeOfDay = (day: string): MonthRange =>
  monthRangeOf(Number(day.slice(0, 4)), Number(day.slice(5, 7)));

/** @public */
export const currentMonthRange = (): MonthRange => monthRangeOfDay(ictTodayIso());
