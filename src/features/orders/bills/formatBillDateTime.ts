import dayjs from 'dayjs';
import type { Instant } from '@/utils/relativeTime';
import { date } from '@/utils/transform/readers';

/** "31/12/2026 09:05 CH" in the phone's time zone; empty without a time. */
export function formatBillDateTime(time: Instant | null | undefined): string {
  const at = date(time);
  if (at === null) return '';
  const moment = dayjs(at);
  return `${moment.format('DD/MM/YYYY hh:mm')} ${moment.hour() < 12 ? 'SA' : 'CH'}`;
}
