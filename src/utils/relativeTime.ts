import dayjs from 'dayjs';
import { date } from './transform/readers';

/** A date-time text as the services send it, or milliseconds since the epoch. */
export type Instant = string | number;

const UNITS = [
  [31_536_000, 'năm'],
  [2_592_000, 'tháng'],
  [86_400, 'ngày'],
  [3_600, 'giờ'],
  [60, 'phút'],
] as const;

/** "5 phút trước"; after more than `limitBy` seconds the time and date in the phone's time zone. 0 means no limit. */
export function timeAgo({
  dateTime,
  limitBy = 0,
  now = Date.now(),
}: {
  dateTime: Instant;
  limitBy?: number;
  now?: number;
}): string {
  const then = date(dateTime);
  if (then === null) return '';
  const seconds = Math.floor((now - then) / 1000);
  if (limitBy > 0 && seconds > limitBy) return dayjs(then).format('HH:mm DD/MM/YYYY');
  if (seconds < 0) return 'vừa xong';
  // Exactly one unit is still written in the next smaller one: 60 seconds, not 1 minute.
  const [size, name] = UNITS.find(([unit]) => seconds > unit) ?? [1, 'giây'];
  return `${Math.floor(seconds / size)} ${name} trước`;
}

/** Whole minutes since the instant, or 0 if there are more than `limit`. */
export function timeLeft({ dateTime, limit = 1440 }: { dateTime: Instant; limit?: number }): number {
  const then = date(dateTime);
  const minutes = then === null ? 0 : Math.floor((Date.now() - then) / 60_000);
  return minutes <= limit ? minutes : 0;
}
