import { dateOf, dayOf, wallClock } from './auditReaders';
import type { OrderAuditEntry } from './orderAuditEntry';

const WEEKDAYS = ['Chủ Nhật', 'Thứ Hai', 'Thứ Ba', 'Thứ Tư', 'Thứ Năm', 'Thứ Sáu', 'Thứ Bảy'];

/** The calendar day on the phone, `back` days before `now`. */
function localDay(now: Date, back = 0): string {
  return dayOf(new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() - back)));
}

function dayTitle(day: string, now: Date): string {
  const parts = /^(\d{4})-(\d\d)-(\d\d)$/.exec(day);
  const date = parts && wallClock(parts.slice(1));
  if (!date) return 'Không rõ ngày';
  const plain = `${WEEKDAYS[date.getUTCDay()]} ${dateOf(date).slice(0, 5)}`;
  if (day === localDay(now)) return `Hôm nay · ${plain}`;
  return day === localDay(now, 1) ? `Hôm qua · ${plain}` : plain;
}

/** One section a day, in the order in which the days first appear. */
export function groupOrderAuditByDay(
  entries: OrderAuditEntry[],
  now: Date = new Date(),
): { title: string; data: OrderAuditEntry[] }[] {
  const days = new Map<string, OrderAuditEntry[]>();
  for (const entry of entries) days.set(entry.day, [...(days.get(entry.day) ?? []), entry]);
  return [...days].map(([day, data]) => ({ title: dayTitle(day, now), data }));
}
