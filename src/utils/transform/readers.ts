import { toMoneyNumber } from '@/utils/money';

/** A number as the services send it: also as text. */
export type SentNumber = number | string | null | undefined;

/** The whole number at the start of a value; 0 for nothing, not-a-number for a text without one. */
export const whole = (value: unknown): number => {
  if (!value) return 0;
  // Most values are numbers, and orders have thousands of them: spare them the way through a text.
  return typeof value === 'number' ? Math.trunc(value) : parseInt(String(value), 10);
};

export const flag = (value: unknown): boolean => Math.abs(whole(value)) > 0;

/** The decimal number at the start of a value; 0 for nothing. */
export const decimal = (value: unknown): number => {
  if (!value) return 0;
  return typeof value === 'number' ? value : parseFloat(String(value));
};

export const money = toMoneyNumber;

/** Milliseconds since the epoch. A time without an offset is the device's own; what can't be read gives null. */
export function date(value: unknown): number | null {
  if (!value) return null;
  const text = String(value)
    .trim()
    .replace(/^(\d{4}-\d\d-\d\d) /, '$1T')
    // Not every engine takes more than milliseconds, and a day alone would count as UTC.
    .replace(/(\.\d{3})\d+/, '$1')
    .replace(/^\d{4}-\d\d-\d\d$/, '$&T00:00');
  const time = typeof value === 'number' ? value : Date.parse(text);
  return Number.isNaN(time) ? null : time;
}

export const list = <Raw, Made>(value: unknown, make: (raw: Raw) => Made): Made[] =>
  Array.isArray(value) ? (value as Raw[]).map((raw) => make(raw)) : [];
