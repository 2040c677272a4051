import {
  addDays,
  type CalendarPeriod,
  monthPeriod,
  monthStartOf,
  periodDays,
  WEEKDAYS,
  weekPeriod,
  weekStartOf,
} from '@/utils/calendarDays';

// Days "YYYY-MM-DD" of Vietnam, compared as texts. Nothing here reads the clock.

/** A week or a month. */
export type PlanMode = CalendarPeriod['kind'];
/** Both days belong to it. */
export type PlanPeriod = { from: string; to: string };

/** How many days ahead the plan goes. */
export const PLAN_HORIZON_DAYS = 30;
const horizonOf = (today: string) => addDays(today, PLAN_HORIZON_DAYS);

/** "17/12" */
export const formatDayMonth = (day: string): string => `${day.slice(8, 10)}/${day.slice(5, 7)}`;

/** 0 for Monday to 6 for Sunday. */
export const weekdayIndex = (day: string): number => (new Date(`${day}T00:00:00Z`).getUTCDay() + 6) % 7;
export const weekdayShort = (day: string): string => WEEKDAYS[weekdayIndex(day)]!;

/** "T5, 17/12" */
export const formatWeekdayDate = (day: string): string => `${weekdayShort(day)}, ${formatDayMonth(day)}`;

export function planPeriod(mode: PlanMode, anchor: string): PlanPeriod {
  const { startKey, endKey } = mode === 'tuan' ? weekPeriod(anchor) : monthPeriod(anchor);
  return { from: startKey, to: endKey };
}

/** A day in the period that lies `delta` weeks or months ahead. */
export function shiftAnchor(mode: PlanMode, anchor: string, delta: number): string {
  if (mode === 'tuan') return addDays(anchor, 7 * delta);
  // Counted from the first of the month: from the 31st, the next month could be skipped.
  const first = new Date(`${monthStartOf(anchor)}T00:00:00Z`);
  first.setUTCMonth(first.getUTCMonth() + delta);
  return first.toISOString().slice(0, 10);
}

export const periodLabel = (mode: PlanMode, { from, to }: PlanPeriod): string =>
  mode === 'tuan'
    ? `Tuần ${formatDayMonth(from)} – ${formatDayMonth(to)}/${to.slice(0, 4)}`
    : `Tháng ${from.slice(5, 7)}/${from.slice(0, 4)}`;

/** The days of a period for which the plan can be fetched; undefined if there are none. */
export function planApiRange({ from, to }: PlanPeriod, today: string): PlanPeriod | undefined {
  const horizon = horizonOf(today);
  const range = { from: from > today ? from : today, to: to < horizon ? to : horizon };
  return range.from > range.to ? undefined : range;
}

export const canGoPrev = ({ from }: PlanPeriod, today: string): boolean => from > today;
export const canGoNext = ({ to }: PlanPeriod, today: string): boolean => to < horizonOf(today);

export const inPlanWindow = (day: string, today: string): boolean => day >= today && day <= horizonOf(today);

/** The day to show first. */
export const defaultPlanDay = ({ from }: PlanPeriod, today: string): string => (from > today ? from : today);

type PlanGridCell = { iso: string; inPeriod: boolean };

/** The whole weeks, Monday to Sunday, that cover a period. */
export function monthGridWeeks({ from, to }: PlanPeriod): PlanGridCell[][] {
  const cells = periodDays({ startKey: weekStartOf(from), endKey: weekPeriod(to).endKey }).map((iso) => ({
    iso,
    inPeriod: iso >= from && iso <= to,
  }));
  return Array.from({ length: cells.length / 7 }, (_, week) => cells.slice(week * 7, week * 7 + 7));
}
