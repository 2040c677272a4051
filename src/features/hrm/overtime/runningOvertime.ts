import { twoDigits } from '@/utils/twoDigits';
import { parseInstant } from '@/utils/vietnamTime';
import type { OtQuota, OtRequest } from './overtimeApi';

/** Hours of overtime allowed on a day, if the employee's own limit isn't known. */
export const DEFAULT_DAY_LIMIT = 4;
/** After this time the employee has probably forgotten to end the overtime, so their manager may. */
export const FORCE_END_HOURS = 12;

/** Null if the start is missing or can't be read; 0 on a phone whose clock is behind. */
export function elapsedSecondsOf(actualStart: string | null | undefined, now: number): number | null {
  const start = parseInstant(actualStart);
  return Number.isNaN(start) ? null : Math.max(0, Math.floor((now - start) / 1000));
}

/** "01:05:09" */
export const clockOf = (seconds: number): string =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.floor(part))).join(':');

export type OtPhase = 'normal' | 'warning' | 'overrun';

/** `limit` in hours. Compares what was worked, not the rounded hours that are shown. */
export function phaseOf(seconds: number | null, limit: number): OtPhase {
  if (seconds === null) return 'normal';
  const hours = seconds / 3600;
  if (hours >= limit) return 'overrun';
  return hours >= 0.875 * limit ? 'warning' : 'normal';
}

export const mayForceEnd = (seconds: number | null): boolean => seconds !== null && seconds > FORCE_END_HOURS * 3600;

export type DayLimits = ReadonlyMap<string | undefined, number>;

/** The employees' own day limits, by employee; `dayLimitOf` gives the others the default. */
export const dayLimitsOf = (quotas: readonly OtQuota[]): DayLimits =>
  new Map(quotas.flatMap(({ employeeId, today }) => (today.limit > 0 ? [[employeeId, today.limit] as const] : [])));

export const dayLimitOf = (limits: DayLimits, { employeeId }: Pick<OtRequest, 'employeeId'>): number =>
  limits.get(employeeId) ?? DEFAULT_DAY_LIMIT;

/** The total time of all running overtime, and how many employees are over their limit. */
export function runningTotals(
  requests: readonly Pick<OtRequest, 'actualStart' | 'employeeId'>[],
  limits: DayLimits,
  now: number,
): { seconds: number; overrun: number } {
  const elapsed = requests.map((request) => elapsedSecondsOf(request.actualStart, now));
  return {
    seconds: elapsed.reduce<number>((sum, seconds) => sum + (seconds ?? 0), 0),
    overrun: requests.filter((request, i) => phaseOf(elapsed[i]!, dayLimitOf(limits, request)) === 'overrun').length,
  };
}
