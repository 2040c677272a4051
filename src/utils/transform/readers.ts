import { toMoneyNumber } from '@/utils/money';

/** A number as the services send it: sometimes as a text. */
export type SentNumber = number | string | null | undefined;

/** The whole number at the start of a value; 0 if it is empty, NaN for a text without a number. */
export const whole = (value: unknown): number => {
  if (!value) return 0;
  // Most values are numbers, and orders have thousands of them: don't convert those to texts first.
  return typeof value === 'number' ? Math.trunc(value) : parseInt(String(value), 10);
};

export const flag = (value: unknown): boolean => Math.abs(whole(value)) > 0;

/** The decimal number at the start of a value; 0 if it is empty. */
export const decimal = (value: unknown): number => {
  if (!value) return 0;
  return typeof value === 'number' ? value : parseFloat(String(value));
};

export const money = toMoneyNumber;

/** Milliseconds since 1970; null if the value can't be read. A time without an offset is in the phone's time zone. */
export function date(value: unknown): number | null {
  if (!value) return null;
  const text = String(value)
    .trim()
    .replace(/^(\d{4}-\d\d-\d\d) /, '$1T')
    // Not every engine reads more than three decimals of a second, and a day without a time would count as UTC.
    .replace(/(\.\d{3})\d+/, '$1')
    .replace(/^\d{4}-\d\d-\d\d$/, '$&T00:00');
  const time = typeof value === 'number' ? value : Date.parse(text);
  return Number.isNaN(time) ? null : time;
}

export const list = <Raw, Made>(value: unknown, make: (raw: Raw) => Made): Made[] =>
  Array.isArray(value) ? (value as Raw[]).map((raw) => make(raw)) : [];
