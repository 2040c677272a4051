import type { MoneyValue } from '@/utils/orders/paymentRecords';
import { formatClock, formatDay } from '@/utils/calendarDays';
import { formatAmount, toMoneyNumber } from '@/utils/money';
import { date } from '@/utils/transform/readers';

export const amountText = (amount?: MoneyValue): string => formatAmount(toMoneyNumber(amount));

const read = (value: unknown): Date | undefined => {
  const time = date(value);
  return time === null ? undefined : new Date(time);
};

/** "05/03/2026" on the phone's calendar; empty for what is no day. */
export function dayText(value: unknown): string {
  const day = read(value);
  return day ? formatDay(day) : '';
}

/** "05/03/2026 07:05" on the phone's clock; empty for what is no time. */
export function momentText(value: unknown): string {
  const moment = read(value);
  return moment ? `${formatDay(moment)} ${formatClock(moment)}` : '';
}
