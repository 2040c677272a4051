import { type MonthRange, monthRangeOf } from './vietnamTime';

type Month = { year: number; month: number };

/** The month in which a range begins; null if `from` names no month. */
export function monthOf({ from }: MonthRange): Month | null {
  const [year = NaN, month = NaN] = from.split('-').map((part) => parseInt(part, 10));
  return !Number.isNaN(year) && month >= 1 && month <= 12 ? { year, month } : null;
}

/** The range of the month this many months later; a negative number goes back. */
export function monthRangeAfter({ year, month }: Month, months: number): MonthRange {
  const count = year * 12 + month - 1 + months;
  return monthRangeOf(Math.floor(count / 12), (count % 12) + 1);
}
