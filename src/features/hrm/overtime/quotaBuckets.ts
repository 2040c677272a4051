/*
 * Turns a quota into the day, month and year buckets of a strip; missing pending hours become 0,
 * while other missing figures stay missing.
 */
import type { HrmQuotaBucket } from '@/components/hrm';
import type { OtQuota, OtQuotaWindow } from './overtimeApi';

const bucket = (label: string, { pending, ...hours }: OtQuotaWindow): HrmQuotaBucket => ({
  ...hours,
  label,
  pending: pending ?? 0,
});

/** A quota for the `HrmQuotaStrip`. */
export const quotaBuckets = (
  { period, today, month, year }: OtQuota,
  labels = { month: `Tháng ${period || 'này'}`, year: 'Năm' },
): HrmQuotaBucket[] => [bucket('Ngày', today), bucket(labels.month, month), bucket(labels.year, year)];
