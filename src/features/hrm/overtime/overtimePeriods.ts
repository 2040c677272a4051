import { twoDigits } from '@/utils/twoDigits';
import { ictTodayIso } from '@/utils/vietnamTime';

// A period is a month of Vietnam's calendar: "2025-06".

export const currentPeriod = (): string => ictTodayIso().slice(0, 7);

export function shiftPeriod(period: string, months: number): string {
  const [year, month] = period.split('-').map(Number);
  const count = year! * 12 + month! - 1 + months;
  return `${Math.floor(count / 12)}-${twoDigits((((count % 12) + 12) % 12) + 1)}`;
}

/** "Tháng 06/2025" */
export function periodLabel(period: string): string {
  const [year, month] = period.split('-');
  return month ? `Tháng ${month}/${year}` : 'Tháng này';
}

/** "Tháng 6" and "Năm 2025", for the tiles of the person's own quota. */
export function quotaPeriodLabels(period: string | null | undefined): { month: string; year: string } {
  const [year, month] = (period ?? '').split('-');
  return { month: month ? `Tháng ${Number(month)}` : 'Tháng này', year: year ? `Năm ${year}` : 'Năm nay' };
}
