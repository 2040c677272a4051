/*
 * Reads the untyped values of a history row and words them for display. `asSent` decides what
 * counts as text and `finite` what counts as a number; most other readers build on one of the two.
 * The clock functions at the end read, check and print times, and also serve the day sections.
 */
import { formatMoney } from '@/utils/money';
import { isRecord } from '@/utils/isRecord';
import { PROCESS_PRODUCT_STATUS, type OrderTypeId } from '@/utils/orders/orderConstants';
import { getOrderStatusById } from '@/utils/transform/getOrderStatusById';

// These functions read single fields of a history row. What can't be read is undefined.

export type OrderType = OrderTypeId | null | undefined;
export type Maybe = string | undefined;

export const records = (value: unknown): Record<string, unknown>[] =>
  Array.isArray(value) ? value.filter(isRecord) : [];

/**
 * Zero is kept as '0', while blank text and NaN are refused. Spaces around a text stay; `text`
 * removes them.
 */
export const asSent = (value: unknown): Maybe =>
  (typeof value === 'string' && value.trim()) || Number.isFinite(value) ? String(value) : undefined;
export const text = (value: unknown) => asSent(value)?.trim();
/**
 * `Number.isFinite` doesn't convert, so '8' is not a number here, nor for `count`, `money` and
 * `orderStatus`.
 */
export const finite = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined);
export const count = (value: unknown) => finite(value)?.toString();
export const table = (value: unknown) => (asSent(value) === undefined ? undefined : `Bàn ${value}`);
export function money(value: unknown) {
  const num = finite(value);
  return num === undefined ? undefined : formatMoney({ num, currency: 'đ' });
}
export const joined = (parts: Maybe[], separator: string): Maybe => parts.filter(Boolean).join(separator) || undefined;

export const orderStatus = (id: unknown, orderType: OrderType): Maybe =>
  getOrderStatusById({ id: finite(id), orderType })?.title;
export const dishStatus = (id: unknown): Maybe =>
  Object.values(PROCESS_PRODUCT_STATUS).find((row) => row.id === id)?.title;

/** A time as written, without a time zone, stored in the UTC fields of a date. Undefined if there is no such time. */
export function wallClock(parts: Maybe[]): Date | undefined {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = parts.map((part) => Number(part ?? 0));
  const date = new Date(Date.UTC(year, month - 1, day, hour, minute, second));
  // `Date.UTC` rolls over instead of failing: 30 February 2024 becomes 1 March, whose month no
  // longer matches.
  const same = date.getUTCMonth() === month - 1 && date.getUTCDate() === day && hour < 24 && minute < 60 && second < 60;
  return same ? date : undefined;
}
/**
 * `toISOString` prints the UTC fields, so the phone's time zone can't shift a clock.
 */
export const dayOf = (clock: Date) => clock.toISOString().slice(0, 10);
export const timeOf = (clock: Date) => clock.toISOString().slice(11, 16);
export const dateOf = (clock: Date) => dayOf(clock).split('-').reverse().join('/');

export function readCreatedAt(value: unknown) {
  const parts = typeof value === 'string' && /^(\d{4})-(\d\d)-(\d\d) (\d\d):(\d\d):(\d\d)$/.exec(value);
  return parts ? wallClock(parts.slice(1)) : undefined;
}

/**
 * Groups 1 to 6 are date and time, 7 is "Z", 8 to 10 the offset. Seconds are optional and
 * fractions are dropped.
 */
const BOOKING_TIME = /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.\d+)?)?(?:(Z)|([+-])(\d\d):?(\d\d))?)?$/;

/** With an offset, the time in Vietnam; without one, the time as written. */
export function bookingTime(value: unknown): Maybe {
  const sent = text(value);
  const parts = BOOKING_TIME.exec(sent ?? '');
  const clock = parts && wallClock(parts.slice(1, 7));
  // Text that is no real time is shown as it was sent.
  if (!clock) return sent;
  const [, , , , , , , utc, sign, hours, minutes] = parts;
  if (utc || sign) {
    const offset = sign ? (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1) : 0;
    // For 10:00+09:00 the offset is 540, so the minutes become 0 − 540 + 420 = −120, and the clock
    // rolls back to 08:00.
    clock.setUTCMinutes(clock.getUTCMinutes() - offset + 7 * 60);
  }
  return `${timeOf(clock)} ${dateOf(clock)}`;
}
