import { addDays } from '@/utils/calendarDays';
import { twoDigits } from '@/utils/twoDigits';
import { dateAsWritten, formatVnDate, formatVnTime, ictDayOf, parseInstant } from '@/utils/vietnamTime';

// Interviews take place by Vietnam's clock, whatever the phone's zone. `iso` is an instant, `key` a day "2026-09-25".

/** In minutes, where an interview has no length of its own. */
export const DEFAULT_DURATION_MIN = 30;
/** The shortest and the longest meeting that can be recorded. */
export const MIN_DURATION_MIN = 5;
export const MAX_DURATION_MIN = 480;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const SHORT = ['CN', 'T2', 'T3', 'T4', 'T5', 'T6', 'T7'];
const LONG = ['Chủ Nhật', 'Thứ Hai', 'Thứ Ba', 'Thứ Tư', 'Thứ Năm', 'Thứ Sáu', 'Thứ Bảy'];

const plusMinutes = (iso: string, minutes: number) => parseInstant(iso) + minutes * MINUTE;
const weekdayOf = (key: string) => new Date(`${key}T00:00:00Z`).getUTCDay();

/** Empty for a text that is no instant. */
export function vnDayKey(iso: string): string {
  const time = parseInstant(iso);
  return Number.isNaN(time) ? '' : ictDayOf(time);
}

/** Calendar days from the day of `a` to the day of `b`. */
export const vnDayDiff = (a: string, b: string): number => (Date.parse(vnDayKey(b)) - Date.parse(vnDayKey(a))) / DAY;

/** "09:05" */
export const hhmm = (iso: string): string => formatVnTime(iso);
/** "25/09/2026" */
export const fullDate = (iso: string): string => formatVnDate(iso);
/** "25/09" */
export const keyDdmm = (key: string): string => dateAsWritten(key).slice(0, 5);
export const ddmm = (iso: string): string => keyDdmm(vnDayKey(iso));
/** "09:05 · 25/09" */
export const whenText = (iso: string): string => `${hhmm(iso)} · ${ddmm(iso)}`;

export function dayWhenText(iso: string, now: string): string {
  const day = { '-1': 'Hôm qua', '0': 'Hôm nay', '1': 'Ngày mai' }[vnDayDiff(now, iso)];
  return day ? `${day} ${hhmm(iso)}` : whenText(iso);
}

/** "T6 25/09" */
export const keyShortDay = (key: string): string => (key ? `${SHORT[weekdayOf(key)]} ${keyDdmm(key)}` : '');
/** "Thứ Sáu 25/09" */
export const keyLongDay = (key: string): string => (key ? `${LONG[weekdayOf(key)]} ${keyDdmm(key)}` : '');
export const weekdayDate = (iso: string): string => keyShortDay(vnDayKey(iso));
export const longDayText = (iso: string): string => keyLongDay(vnDayKey(iso));

/** "09:05 · Hôm nay", "09:05 · T6 25/09" */
export const meetWhenText = (iso: string, now: string): string =>
  `${hhmm(iso)} · ${vnDayKey(iso) === vnDayKey(now) ? 'Hôm nay' : weekdayDate(iso)}`;

export const movedFromText = (from: string, to: string, now: string): string =>
  vnDayKey(from) === vnDayKey(to) ? `Đổi từ ${hhmm(from)} cùng ngày` : `Đổi từ ${meetWhenText(from, now)}`;

/** Minutes if less than an hour away, even across midnight; else hours on the same day; else days. */
export function relativeText(target: string, now: string): string {
  const minutes = Math.round((parseInstant(target) - parseInstant(now)) / MINUTE);
  if (Number.isNaN(minutes)) return '';
  const days = vnDayDiff(now, target);
  const distance = Math.abs(minutes);
  const near = distance < 60 ? `${distance} phút` : days === 0 ? `${Math.round(distance / 60)} giờ` : undefined;
  if (minutes >= 0) return near ? `còn ${near}` : days === 1 ? 'Ngày mai' : `${days} ngày nữa`;
  return near ? `${near} trước` : days === -1 ? 'Hôm qua' : `${-days} ngày trước`;
}

/** The instant of a clock time in Vietnam, `dayOffset` days after the day of `base`. */
export const vnIsoAt = (base: string, dayOffset: number, hour: number, minute: number): string =>
  new Date(
    Date.parse(`${addDays(vnDayKey(base), dayOffset)}T00:00:00+07:00`) + hour * HOUR + minute * MINUTE,
  ).toISOString();

export function vnHourMinute(iso: string): { hour: number; minute: number } {
  const [hour, minute] = hhmm(iso).split(':').map(Number);
  return { hour: hour!, minute: minute! };
}

/** A stopwatch: "12:00", "1:02:05" */
export function durationText(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  const hours = Math.floor(whole / 3600);
  const rest = `${twoDigits(Math.floor(whole / 60) % 60)}:${twoDigits(whole % 60)}`;
  return hours ? `${hours}:${rest}` : rest;
}

export const addMinutesIso = (iso: string, minutes: number): string =>
  new Date(plusMinutes(iso, minutes)).toISOString();

/** "09:00–09:45" */
export const timeRangeText = (start: string, minutes: number): string =>
  `${hhmm(start)}–${hhmm(addMinutesIso(start, minutes))}`;
/** "09:00–09:45 · 45 phút" */
export const rangeWithDuration = (start: string, minutes: number): string =>
  `${timeRangeText(start, minutes)} · ${minutes} phút`;

export const dayOfMonth = (key: string): number => Number(key.slice(8));
export const monthOf = (key: string): { year: number; month: number } => ({
  year: Number(key.slice(0, 4)),
  month: Number(key.slice(5, 7)),
});

/** "Tuần 5 – 11/10", "Tuần 28/09 – 04/10" */
export function weekLabel(monday: string): string {
  const sunday = addDays(monday, 6);
  const isOneMonth = monthOf(monday).month === monthOf(sunday).month;
  return `Tuần ${isOneMonth ? dayOfMonth(monday) : keyDdmm(monday)} – ${keyDdmm(sunday)}`;
}

/** "Tháng 9, 2026" */
export const monthLabel = (key: string): string => `Tháng ${monthOf(key).month}, ${monthOf(key).year}`;
