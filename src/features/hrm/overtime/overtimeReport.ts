import { roundDecimals } from '@/utils/decimals';
import { sumOf } from '../leaves/balanceRules';
import type { OtQuota } from './overtimeApi';

/** A unit's month of overtime, from the quotas of its people. */
export function overtimeReport(rows: readonly OtQuota[]) {
  const total = sumOf(rows, ({ month }) => month.used);
  const yearUsed = sumOf(rows, ({ year }) => year.used);
  const yearLimit = sumOf(rows, ({ year }) => year.limit);
  return {
    /** The most hours first; equal ones as the service sent them. */
    ranking: [...rows].sort((one, other) => (other.month.used ?? 0) - (one.month.used ?? 0)),
    total,
    average: roundDecimals(rows.length ? total / rows.length : 0, 1).toFixed(1),
    yearUsed,
    yearLimit,
    yearPercent: yearLimit > 0 ? Math.round((yearUsed / yearLimit) * 100) : 0,
    yearLeft: Math.max(0, roundDecimals(yearLimit - yearUsed, 2)),
  };
}

export const isNearLimit = ({ month }: Pick<OtQuota, 'month'>): boolean =>
  month.limit > 0 && month.used >= 0.8 * month.limit;
