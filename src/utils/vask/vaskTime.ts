import { formatVnDate, formatVnTime, ictDayOf, parseInstant, span } from '@/utils/vietnamTime';

type Time = string | null | undefined;

/** In milliseconds; undefined for a text that is no time. */
export function vaskParseMs(at: Time): number | undefined {
  const time = parseInstant(at);
  return Number.isNaN(time) ? undefined : time;
}

const secondOf = (at: Time) => Math.floor((vaskParseMs(at) ?? 0) / 1000);
/** The service may keep whole seconds only of a time that was sent. */
export const isSameTime = (one: Time, other: Time): boolean => secondOf(one) === secondOf(other);

/** Vietnam's day at a time in milliseconds. */
export const vaskIctDay = (time: number): string => (Number.isFinite(time) ? ictDayOf(time) : '');

/** "00:30" in Vietnam, with "02/01" behind it on any other day than the reference day. */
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
