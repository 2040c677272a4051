import { addDays } from '@/utils/calendarDays';
import { roundDecimals } from '@/utils/decimals';
import type { LeavePortion, LeaveRequest, LeaveSubmission, LeaveType, MonthlyLeaveQuota } from './leavesApi';

/** How much of a chosen day is taken. The service knows no "full": such a day has no portion. */
export type DayPortion = 'full' | LeavePortion;
/** The chosen days of one month, by "YYYY-MM-DD". */
export type DaySelection = Readonly<Record<string, DayPortion>>;
/** Days that requests cover already: taken or waiting. */
export type DayMarkers = Readonly<Record<string, 'Nghỉ' | 'Chờ'>>;

/** "1,5" */
export const fmtDays = (days: number): string => String(days).replace('.', ',');

/** "2025-03" to "3/2025" */
export const monthLabel = (month: string): string => `${Number(month.slice(5, 7))}/${month.slice(0, 4)}`;

const isoDay = (time: number) => new Date(time).toISOString().slice(0, 10);

export const nextDate = (day: string, days = 1): string => addDays(day, days);

export function monthOffset(month: string, months: number): string {
  const [year, number] = month.split('-').map(Number);
  return isoDay(Date.UTC(year!, number! - 1 + months, 1)).slice(0, 7);
}

/** The types that the leave form offers. Types granted by the month have a calendar of their own. */
export const annualPickerTypes = (types: readonly LeaveType[], contractType?: string | null): LeaveType[] =>
  types.filter(
    ({ quotaPeriod, applicableContractTypes: contracts }) =>
      quotaPeriod !== 'month' && (!contractType || !contracts?.length || contracts.includes(contractType)),
  );

export const selectedDays = (selection: DaySelection): number =>
  Object.values(selection).reduce((days, portion) => days + (portion === 'full' ? 1 : 0.5), 0);

/** Days still free this month; null if that isn't known. */
export function quotaRemaining({ configured, effectiveDays, pendingDays, usedDays }: MonthlyLeaveQuota): number | null {
  const isKnown = [effectiveDays, pendingDays, usedDays].every((days) => typeof days === 'number');
  if (!configured || !isKnown) return null;
  return Math.max(0, roundDecimals(effectiveDays! - pendingDays! - usedDays!, 2));
}

/**
 * Sets a day, or removes it if `portion` is null. Blocks days beyond the limit, forbidden half days and, if `limit` is
 * null, everything.
 */
export function changeSelection(
  selection: DaySelection,
  day: string,
  portion: DayPortion | null,
  limit: number | null,
  halfDayAllowed: boolean,
): { selection: DaySelection; blocked: boolean } {
  const { [day]: _, ...others } = selection;
  const candidate = portion ? { ...others, [day]: portion } : others;
  const blocked =
    limit === null ||
    (portion !== null && selectedDays(candidate) > limit) ||
    (!halfDayAllowed && portion !== null && portion !== 'full');
  return { selection: blocked ? selection : candidate, blocked };
}

/** One request for each run of days that follow on each other without a working half day between them. */
export function buildMonthlyRequests(selection: DaySelection, leaveTypeId: string): LeaveSubmission[] {
  const runs: string[][] = [];
  for (const day of Object.keys(selection).sort()) {
    const run = runs.at(-1);
    const last = run?.at(-1);
    const joins =
      run &&
      last &&
      nextDate(last) === day &&
      selection[day] !== 'half_afternoon' &&
      selection[run[0]!] !== 'half_morning' &&
      (run.length === 1 || selection[last] === 'full');
    if (joins) run.push(day);
    else runs.push([day]);
  }
  return runs.map((run) => {
    const [fromDate, toDate] = [run[0]!, run.at(-1)!];
    const [fromPortion, toPortion] = [selection[fromDate]!, selection[toDate]!];
    return {
      leaveTypeId,
      fromDate,
      toDate,
      ...(fromPortion !== 'full' && { fromPortion }),
      ...(toPortion !== 'full' && { toPortion }),
    };
  });
}

/** The days that are still to be sent once a request for the others has been accepted. */
export const withoutDays = (selection: DaySelection, from: string, to: string): DaySelection =>
  Object.fromEntries(Object.entries(selection).filter(([day]) => day < from || day > to));

const TAKEN: readonly string[] = ['approved', 'cancel_requested'];
const WAITING: readonly string[] = ['submitted', 'pending'];
const isDay = (text: string | null | undefined): text is string =>
  /^\d{4}-\d\d-\d\d/.test(text ?? '') && !Number.isNaN(Date.parse(text!.slice(0, 10)));

/** Which days of a month are taken or waiting. Requests without readable dates are ignored. */
export function monthlyMarkers(requests: readonly LeaveRequest[], leaveTypeId: string, month: string): DayMarkers {
  const markers: Record<string, 'Nghỉ' | 'Chờ'> = {};
  for (const { leaveTypeId: typeId, state, fromDate, toDate } of requests) {
    const isTaken = TAKEN.includes(state);
    if (typeId !== leaveTypeId || !(isTaken || WAITING.includes(state)) || !isDay(fromDate) || !isDay(toDate)) continue;
    const last = toDate.slice(0, 10);
    // Only go through the days of this month, however long the leave is.
    let day = fromDate.slice(0, 10) > `${month}-01` ? fromDate.slice(0, 10) : `${month}-01`;
    for (; day <= last && day.startsWith(month); day = nextDate(day)) {
      if (isTaken) markers[day] = 'Nghỉ';
      else markers[day] ??= 'Chờ';
    }
  }
  return markers;
}

/** Explains why the month's quota is smaller than usual; null if it isn't. The quota is the service's own figure. */
export function prorationText({ prorate, baseDays, effectiveDays, month }: MonthlyLeaveQuota): string | null {
  if (!prorate || typeof baseDays !== 'number' || typeof effectiveDays !== 'number') return null;
  const { side, day, joinDay, lastDay, daysInMonth } = prorate;
  const named = day ?? (side === 'hire' ? joinDay : lastDay);
  if (!daysInMonth || !named) return null;
  const fromJoin = daysInMonth - (joinDay ?? day ?? 1) + 1;
  const last = lastDay ?? day ?? daysInMonth;
  const counted = side === 'hire' ? fromJoin : side === 'leave' ? last : Math.min(fromJoin, last);
  const exact = roundDecimals((baseDays * counted) / daysInMonth, 2);
  const date = `${named}/${Number(month.slice(5, 7))}`;
  const lead =
    side === 'hire'
      ? `Bạn vào làm ngày ${date}`
      : side === 'leave'
        ? `Ngày làm việc cuối của bạn là ${date}`
        : 'Bạn vào làm và nghỉ việc trong cùng tháng';
  const [effective, base] = [fmtDays(effectiveDays), fmtDays(baseDays)];
  return `${lead} nên hạn mức tháng này là ${effective} ngày (${base} × ${counted}/${daysInMonth} = ${fmtDays(exact)}, làm tròn ${effective}).`;
}
