import { twoDigits } from '@/utils/twoDigits';
import { parseInstant } from '@/utils/vietnamTime';
import type { OtQuota, OtRequest } from './overtimeApi';

/** Hours of overtime that a day allows where nothing else is known. */
export const DEFAULT_DAY_LIMIT = 4;
/** Somebody who has worked on for longer has probably forgotten to end it: then their manager may. */
export const FORCE_END_HOURS = 12;

/** Null without a start that can be read; a phone whose clock is behind sees 0. */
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

/** By employee; who has none of their own has the usual one. */
export const dayLimitsOf = (quotas: readonly OtQuota[]): DayLimits =>
  new Map(quotas.flatMap(({ employeeId, today }) => (today.limit > 0 ? [[employeeId, today.limit] as const] : [])));

export const dayLimitOf = (limits: DayLimits, { employeeId }: Pick<OtRequest, 'employeeId'>): number =>
  limits.get(employeeId) ?? DEFAULT_DAY_LIMIT;

/** What runs now, taken together. */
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
