/*
 * Derives what a payslip shows from its raw fields, through pure functions that accept missing
 * data.
 */
import { roundDecimals } from '@/utils/decimals';
import type { AdjustmentEntry, Payslip, PayslipDetails, PayslipSummary } from './payApi';

/**
 * A label from the service wins; without one, both month and year are needed for the built name.
 */
export const periodName = ({ label, month, year }: PayslipSummary): string =>
  label || (month && year ? `Tháng ${month}/${year}` : 'Kỳ lương');

/** The adjustments of the period, then those from earlier periods, without duplicates. */
export function adjustmentsOf({ details, adjustmentEntriesFromPriorPeriods }: Payslip): AdjustmentEntry[] {
  const entries = [...(details?.adjustmentEntries ?? []), ...(adjustmentEntriesFromPriorPeriods ?? [])];
  // Keeps an entry only at the first position of its id: [a, b, c, a] gives [a, b, c], so the copy
  // from the period itself wins.
  return entries.filter(({ id }, at) => entries.findIndex((each) => each.id === id) === at);
}

export const overtimeTotal = ({ otHours }: PayslipDetails): number =>
  roundDecimals(
    (otHours ?? []).reduce((sum, { hours }) => sum + (hours ?? 0), 0),
    2,
  );

/** "Nhân viên phục vụ bậc 2 (PV2)" */
export function gradeName({ salaryGrade }: PayslipDetails): string | undefined {
  // With only one of the two present, that one stands alone without brackets; with neither, the
  // result is undefined.
  const { code, name } = salaryGrade ?? {};
  return code && name ? `${name} (${code})` : name || code || undefined;
}
