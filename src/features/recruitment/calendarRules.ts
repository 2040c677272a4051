import type { CalendarPeriod } from '@/utils/calendarDays';
import { parseInstant } from '@/utils/vietnamTime';
import { hhmm, longDayText, vnDayKey, weekLabel } from './interviewTimes';
import { emptyChipCounts, statusShown, type ChipCounts, type ViewerStatus } from './viewerStatuses';

// What the calendars of the live interviews and of the demo have in common.

export type Started = { startAt: string };
const startOf = ({ startAt }: Started) => parseInstant(startAt) || 0;
export const byStart = (a: Started, b: Started): number => startOf(a) - startOf(b);

export const startsWithin = ({ startKey, endKey }: CalendarPeriod, startAt: string): boolean =>
  startKey <= vnDayKey(startAt) && vnDayKey(startAt) <= endKey;

export type PeriodSummary<T> = {
  /** All of the period, earliest first. */
  inPeriod: readonly T[];
  /** Those that pass the filter. */
  matched: T[];
  /** Those of `matched` that are shown with the chosen statuses. */
  visible: T[];
  /** How many of `matched` have each status. */
  chipCounts: ChipCounts;
  /** How many show when no status is chosen. */
  allCount: number;
};

type Choice<T> = {
  matches: (interview: T) => boolean;
  statusOf: (interview: T) => ViewerStatus;
  showCancelled: boolean;
  chosen: readonly ViewerStatus[];
};

export function summarizeInterviews<T>(
  inPeriod: readonly T[],
  { matches, statusOf, showCancelled, chosen }: Choice<T>,
): PeriodSummary<T> {
  const matched = inPeriod.filter(matches);
  const chipCounts = emptyChipCounts();
  for (const interview of matched) chipCounts[statusOf(interview)]++;
  const shownUnder = (statuses: readonly ViewerStatus[]) =>
    matched.filter((interview) => statusShown(statusOf(interview), statuses, showCancelled));
  return { inPeriod, matched, visible: shownUnder(chosen), chipCounts, allCount: shownUnder([]).length };
}

/** The interviews of each day, earliest first. Interviews on other days are left out. */
export function groupUnderDays<T extends Started>(
  interviews: readonly T[],
  days: readonly string[],
): Record<string, T[]> {
  const groups: Record<string, T[]> = Object.fromEntries(days.map((day) => [day, []]));
  for (const interview of [...interviews].sort(byStart)) groups[vnDayKey(interview.startAt)]?.push(interview);
  return groups;
}

/** The place of the line for the current time among the day's interviews, as an index. */
export function nowLineIndex(sorted: readonly Started[], nowMs: number): number {
  const index = sorted.findIndex(({ startAt }) => parseInstant(startAt) > nowMs);
  return index < 0 ? sorted.length : index;
}

export type EmptyWeekText = { title: string; sub: string };

/** For a week without interviews: names the next interview after it, or else the last one before it. */
export function emptyWeekOf(held: readonly Started[], { startKey, endKey }: CalendarPeriod): EmptyWeekText {
  const sorted = [...held].sort(byStart);
  const after = sorted.find(({ startAt }) => vnDayKey(startAt) > endKey);
  const nearest = after ?? sorted.findLast(({ startAt }) => vnDayKey(startAt) < startKey);
  const when = nearest && `${longDayText(nearest.startAt)}, ${hhmm(nearest.startAt)}`;
  return {
    title: `${weekLabel(startKey)} không có buổi nào`,
    sub: after
      ? `Buổi gần nhất: ${when}.`
      : when
        ? `Buổi gần nhất là ${when}. Chưa có buổi nào xếp sau đó.`
        : 'Chưa có buổi nào xếp cho bạn.',
  };
}
