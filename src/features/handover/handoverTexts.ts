import type { MoneyValue } from '@/utils/orders/paymentRecords';
import { formatClock, formatDay } from '@/utils/calendarDays';
import { formatAmount, toMoneyNumber } from '@/utils/money';
import { date } from '@/utils/transform/readers';

export const amountText = (amount?: MoneyValue): string => formatAmount(toMoneyNumber(amount));

const read = (value: unknown): Date | undefined => {
  const time = date(value);
  return time === null ? undefined : new Date(time);
};

/** A date as "05/03/2026", in the phone's time zone. Empty if the value is no date. */
export function dayText(value: unknown): string {
  const day = read(value);
  return day ? formatDay(day) : '';
}

/** A time as "05/03/2026 07:05", in the phone's time zone. Empty if the value is no time. */
export function momentText(value: unknown): string {
  const moment = read(value);
  return moment ? `${formatDay(moment)} ${formatClock(moment)}` : '';
}
