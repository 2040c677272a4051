import { roundDecimals } from '@/utils/decimals';
import type { LeaveBalance, LeaveType } from './leavesApi';

/** Leaves out types that are granted by the month: those are shown by their monthly quotas. */
export function yearlyBalances(balances: readonly LeaveBalance[], types: readonly LeaveType[]): LeaveBalance[] {
  const monthly = types.filter(({ quotaPeriod }) => quotaPeriod === 'month');
  return balances.filter(
    ({ leaveTypeId, leaveTypeSlug }) => !monthly.some(({ id, slug }) => id === leaveTypeId || slug === leaveTypeSlug),
  );
}

/** The service knows the yearly leave by two names. */
export const isAnnualLeave = ({ leaveTypeSlug }: Pick<LeaveBalance, 'leaveTypeSlug'>): boolean =>
  leaveTypeSlug === 'annual' || leaveTypeSlug === 'phep_nam';

/** Rounded, to remove floating-point errors. A missing figure counts as 0. */
export const sumOf = <T>(rows: readonly T[], read: (row: T) => number | null | undefined): number =>
  roundDecimals(
    rows.reduce((sum, row) => sum + (read(row) ?? 0), 0),
    2,
  );

/** Undefined if the service sent the figure for none of the rows. */
export function sumIfKnown<T>(rows: readonly T[], read: (row: T) => number | null | undefined): number | undefined {
  const isUntold = rows.length > 0 && rows.every((each) => typeof read(each) !== 'number');
  return isUntold ? undefined : sumOf(rows, read);
}

export const leaveTotals = (balances: readonly LeaveBalance[]) => ({
  granted: sumIfKnown(balances, ({ totalGranted }) => totalGranted),
  used: sumIfKnown(balances, ({ used }) => used),
  reserved: sumIfKnown(balances, ({ reserved }) => reserved),
  free: sumIfKnown(balances, ({ available }) => available),
});

/** Of the granted days, in whole percent. */
export const usedPercent = (used: number, granted: number): number =>
  granted > 0 ? Math.min(100, Math.round((used / granted) * 100)) : 0;

export const fmtDelta = (days: number | null | undefined): string => `${(days ?? 0) > 0 ? '+' : ''}${days ?? '—'}d`;

export type TeamLeaveMember = {
  employeeId: string;
  employeeName: string;
  employeeCode?: string;
  /** In days; undefined if the service sent no figure. */
  totalGranted?: number;
  used?: number;
  available?: number;
  seniorityMonths?: number;
};

/** With this many days left, or fewer, a member will soon run out of leave. */
export const TEAM_LOW_LEAVE_DAYS = 2;

/** Adds up the balances of each employee to one member, in the order in which the employees first appear. */
export function groupByEmployee(rows: readonly LeaveBalance[] = []): TeamLeaveMember[] {
  const byEmployee = new Map<string, LeaveBalance[]>();
  for (const row of rows) {
    const id = row.employeeId ?? '';
    byEmployee.set(id, [...(byEmployee.get(id) ?? []), row]);
  }
  return [...byEmployee].map(([employeeId, own]) => ({
    employeeId,
    employeeName: own[0]!.employeeName || own[0]!.employeeCode || 'Nhân viên',
    employeeCode: own[0]!.employeeCode,
    totalGranted: sumIfKnown(own, ({ totalGranted }) => totalGranted),
    used: sumIfKnown(own, ({ used }) => used),
    available: sumIfKnown(own, ({ available }) => available),
    seniorityMonths: own.find(({ seniorityMonths }) => typeof seniorityMonths === 'number')?.seniorityMonths,
  }));
}

/** "2 năm 3 tháng"; undefined when it isn't known. */
export function tenureFromMonths(months: number | null | undefined): string | undefined {
  if (typeof months !== 'number' || months < 0) return undefined;
  const [years, rest] = [Math.floor(months / 12), Math.floor(months % 12)];
  if (!years && !rest) return 'Dưới 1 tháng';
  return [years && `${years} năm`, rest && `${rest} tháng`].filter(Boolean).join(' ');
}

/** "3", "2.5": a point, and one decimal at most. */
export const fmtTeamDays = (days: number | undefined): string =>
  days === undefined ? '—' : String(roundDecimals(days, 1));

/** "9.5/12 ngày" of a type whose balance is known. */
export const freeOf = (balance: LeaveBalance | undefined): string | undefined =>
  typeof balance?.available === 'number' ? `${balance.available}/${balance.totalGranted ?? '—'} ngày` : undefined;

export const entitlementOf = (type: LeaveType): string => `Định mức ${type.annualEntitlement ?? '--'} ngày/năm`;
