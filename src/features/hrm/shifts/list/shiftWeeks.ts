import { addDays, weekDays } from '@/utils/calendarDays';
import { dateAsWritten } from '@/utils/vietnamTime';
import type { DayRange, Shift } from '../shiftsApi';

// Days are texts "YYYY-MM-DD" of the phone's own calendar.

/** "Tuần 29/12 – 04/01/2026" */
export const weekRangeLabel = (monday: string): string =>
  `Tuần ${dateAsWritten(monday).slice(0, 5)} – ${dateAsWritten(addDays(monday, 6))}`;

/** More than the weeks before and after, so that stepping to them shows their shifts at once. */
export const rangeForWeek = (monday: string): DayRange => ({ from: addDays(monday, -11), to: addDays(monday, 17) });

export const dayOf = ({ date }: Shift): string => date.slice(0, 10);

export type ShiftDay = {
  iso: string;
  shifts: Shift[];
  /** Its shifts have been fetched: none means a day off. */
  isKnown: boolean;
};

/** The seven days of a week; `known` is the range that the shifts were fetched for. */
export const daysOfWeek = (monday: string, shifts: readonly Shift[], known: DayRange): ShiftDay[] =>
  weekDays(monday).map((iso) => ({
    iso,
    shifts: shifts.filter((shift) => dayOf(shift) === iso),
    isKnown: known.from <= iso && iso <= known.to,
  }));
