import { date } from '@/utils/transform/readers';

/** A new order holds dates, an open one milliseconds, its edit session ISO texts. */
export type DateTime = Date | number | string;

export function toDate(value: DateTime | null | undefined): Date | null {
  const time = value instanceof Date ? value.getTime() : date(value);
  return time === null ? null : new Date(time);
}
