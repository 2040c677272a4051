/*
 * Turns the dashboard's rows into the totals and warning flags it shows, and numbers into short
 * texts. Totals and warnings read the rows differently: sumOf adds a figure over all rows, while
 * `exceeds` tests row by row, so many small days can make a large total without a warning.
 */
import { roundDecimals } from '@/utils/decimals';
import type { DashboardThresholds, TeamDashboardRow, ThresholdCode } from './reportsApi';

type Figure = number | null | undefined;

/** "7.3" for 7.25, "7" for 7.04, "—" for a missing figure. */
export const dashboardNumber = (value: Figure): string =>
  typeof value === 'number' ? String(roundDecimals(value, 1)) : '—';

/** "88%" */
export const wholePercent = (value: Figure): string => (typeof value === 'number' ? `${Math.round(value)}%` : '—');

type Rows = readonly TeamDashboardRow[];
/**
 * `|| 0` lets a row without a usable figure (undefined or NaN) count as nothing, since one NaN
 * would spoil the whole sum.
 */
const sumOf = (rows: Rows, read: (row: TeamDashboardRow) => number) =>
  rows.reduce((sum, row) => sum + (read(row) || 0), 0);

const lateOf = ({ lateCount }: TeamDashboardRow) => lateCount;
const overtimeOf = ({ totalOtHours }: TeamDashboardRow) => totalOtHours;
/**
 * 2 absent of 8 gives 25. The check for zero headcount avoids a division by zero.
 */
const absentRateOf = ({ absentCount, headcount }: TeamDashboardRow) =>
  headcount > 0 ? (absentCount / headcount) * 100 : 0;

/** The figures add up the whole period. A warning means that at least one day exceeds the threshold. */
export function dashboardFigures(rows: Rows, thresholds: DashboardThresholds | null | undefined) {
  const exceeds = (code: ThresholdCode, read: (row: TeamDashboardRow) => number) => {
    // Without a threshold there is no warning. The comparison is strict: with a limit of 5, a row
    // with 5 passes and one with 6 warns.
    const limit = thresholds?.[code]?.value;
    return limit !== undefined && rows.some((row) => read(row) > limit);
  };
  return {
    late: sumOf(rows, lateOf),
    isLateHigh: exceeds('late_count_threshold', lateOf),
    absent: sumOf(rows, ({ absentCount }) => absentCount),
    isAbsentHigh: exceeds('absent_rate_threshold', absentRateOf),
    leaveHours: sumOf(rows, ({ totalLeaveHours }) => totalLeaveHours),
    otHours: sumOf(rows, overtimeOf),
    isOtHigh: exceeds('ot_hours_threshold', overtimeOf),
  };
}
