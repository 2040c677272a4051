import type { TransferDateRange } from '@/services/apis/paymentApi';
import { addDays, fromIsoDay, toIsoDay } from '@/utils/calendarDays';
import { ictDayOf } from '@/utils/vietnamTime';

// Days are texts such as "2025-03-01" in Vietnam's time zone, so they can be compared as texts.

export type DatePreset = 'all' | 'today' | 'yesterday' | 'd7' | 'month' | 'range';
/** `from` and `to` only count for "range". Other presets keep them for when the person returns to it. */
export type DateFilter = { preset: DatePreset; from: string | null; to: string | null };
/** Both days or neither. */
export type ReportDateRange = TransferDateRange;

export const DATE_PRESET_OPTIONS: readonly { value: DatePreset; label: string }[] = [
  { value: 'all', label: 'Tất cả' },
  { value: 'today', label: 'Hôm nay' },
  { value: 'yesterday', label: 'Hôm qua' },
  { value: 'd7', label: '7 ngày qua' },
  { value: 'month', label: 'Tháng này' },
  { value: 'range', label: 'Khoảng ngày' },
];

export const DEFAULT_DATE_FILTER: Readonly<DateFilter> = { preset: 'all', from: null, to: null };

export const vnToday = (now = Date.now()): string => ictDayOf(now);

const firstOfMonth = (day: string) => `${day.slice(0, 7)}-01`;

export function resolveDateRange({ preset, from, to }: DateFilter, now = Date.now()): ReportDateRange {
  const today = vnToday(now);
  const range = (date_from: string, date_to: string) => ({ date_from, date_to });
  switch (preset) {
    case 'today':
      return range(today, today);
    case 'yesterday':
      return range(addDays(today, -1), addDays(today, -1));
    case 'd7':
      return range(addDays(today, -6), today);
    case 'month':
      return range(firstOfMonth(today), today);
    case 'range':
      if (from && to) return from <= to ? range(from, to) : range(to, from);
  }
  return {};
}

/** "05/03", or "05/03/2026" with the year. */
export function formatYmd(day: string, withYear = false): string {
  const [year, month, date] = day.split('-');
  return [date, month, ...(withYear ? [year] : [])].join('/');
}

export function dateFilterLabel(filter: DateFilter): string {
  const label = DATE_PRESET_OPTIONS.find(({ value }) => value === filter.preset)?.label ?? '';
  if (filter.preset !== 'range') return label;
  const { date_from, date_to } = resolveDateRange(filter);
  return date_from && date_to ? `${formatYmd(date_from)} – ${formatYmd(date_to, true)}` : label;
}

/** The filter after a tap on a preset. A new range starts as this month up to today; one chosen before comes back. */
export function withPreset(filter: DateFilter, preset: DatePreset, now = Date.now()): DateFilter {
  if (preset !== 'range' || filter.from || filter.to) return { ...filter, preset };
  const today = vnToday(now);
  return { preset, from: firstOfMonth(today), to: today };
}

// The date pickers represent a day as its midnight in the phone's time zone.
export const ymdToLocalDate = (day: string | null | undefined): Date | null => (day ? fromIsoDay(day) : null);
export const localDateToYmd = (date: Date | null | undefined): string | null => (date ? toIsoDay(date) : null);
