import { formatVnDate, formatVnTime, ictDayOf, parseInstant, span } from '@/utils/vietnamTime';

type Time = string | null | undefined;

/** The time in milliseconds; undefined if the text isn't a time. */
export function vaskParseMs(at: Time): number | undefined {
  const time = parseInstant(at);
  return Number.isNaN(time) ? undefined : time;
}

const secondOf = (at: Time) => Math.floor((vaskParseMs(at) ?? 0) / 1000);
/** Ignores fractions of a second: the service may drop them from a time that was sent. */
export const isSameTime = (one: Time, other: Time): boolean => secondOf(one) === secondOf(other);

/** The day in Vietnam at a time in milliseconds. */
export const vaskIctDay = (time: number): string => (Number.isFinite(time) ? ictDayOf(time) : '');

/** "00:30" in Vietnam's time, or "00:30 02/01" if that isn't on the reference day. */
export function formatVaskMoment(at: Time, referenceDay?: string): string {
  const time = vaskParseMs(at);
  if (time === undefined) return '';
  const clock = formatVnTime(at);
  return vaskIctDay(time) === referenceDay ? clock : `${clock} ${formatVnDate(at).slice(0, 5)}`;
}

/** "Hạn 09:00" */
export function formatVaskDue(at: Time, referenceDay?: string, prefix = 'Hạn'): string {
  const moment = formatVaskMoment(at, referenceDay);
  return moment && `${prefix} ${moment}`;
}

/** "59 phút", "23 giờ", "1 ngày" */
export const vaskSpan = (minutes: number): string => span(Math.max(0, Math.round(minutes)));

export function formatVaskAgo(at: Time, now: number): string {
  const time = vaskParseMs(at);
  if (time === undefined) return '';
  const minutes = (now - time) / 60_000;
  return minutes < 1 ? 'vừa xong' : `${vaskSpan(minutes)} trước`;
}
