import type { Roster, RosterCell, RosterRow } from './rostersApi';
import type { Shift } from './shiftsApi';

/** The shifts of one employee's day, cancelled ones too. */
export function cellShifts(cell: RosterCell | null | undefined): Shift[] {
  if (cell?.shifts?.length) return cell.shifts;
  return cell?.shift ? [cell.shift] : [];
}

/** Without cancelled and replaced shifts, which stay in their cell. */
export const liveShifts = (cell: RosterCell | null | undefined): Shift[] =>
  cellShifts(cell).filter(({ state }) => state !== 'cancelled');

const dayOf = (text: string | null | undefined) => text?.slice(0, 10);

/** Returns the row's cell for that day, or its first cell if none has that date. */
export const cellForDate = ({ cells }: RosterRow, day: string): RosterCell | undefined =>
  cells.find((cell) => dayOf(cell.date) === day) ?? cells[0];

/** The first shift of that day that isn't cancelled. Unlike `cellForDate`, never falls back to another cell. */
export const liveShiftOn = ({ cells }: RosterRow, day: string): Shift | undefined =>
  liveShifts(cells.find((cell) => dayOf(cell.date) === day))[0];

/** One shift of one employee. */
export type ScheduledEntry = { row: RosterRow; shift: Shift };

/** The shifts that are worked on a day, and the employees without one. */
export function splitRosterDay(rows: readonly RosterRow[], day: string) {
  const scheduled: ScheduledEntry[] = [];
  const unscheduled: RosterRow[] = [];
  for (const row of rows) {
    const shifts = liveShifts(cellForDate(row, day));
    for (const shift of shifts) scheduled.push({ row, shift });
    if (!shifts.length) unscheduled.push(row);
  }
  return { scheduled, unscheduled };
}

/** How many people work each template on a day; unused ones are left out. Null if the roster doesn't cover the day. */
export function countShiftsByTemplate(
  roster: Roster | null | undefined,
  day: string,
  locationId?: string | null,
): Map<string, number> | null {
  const wanted = dayOf(day);
  if (!roster || (roster.dates?.length && !roster.dates.some((date) => dayOf(date) === wanted))) return null;
  const counts = new Map<string, number>();
  for (const cell of roster.rows.flatMap(({ cells }) => cells))
    for (const shift of cellShifts(cell)) {
      const isCounted =
        shift.state !== 'cancelled' &&
        dayOf(cell.date || shift.date) === wanted &&
        (!locationId || shift.locationId === locationId);
      if (isCounted) counts.set(shift.shiftTemplateId, (counts.get(shift.shiftTemplateId) ?? 0) + 1);
    }
  return counts;
}

export const headcountText = (count: number): string =>
  count === 0 ? 'Chưa có ai làm ca này hôm đó' : `${count} người đang làm ca này hôm đó`;

/** Vietnamese names end with the given name. */
export const givenNameOf = (fullName: string | null | undefined): string | null =>
  fullName?.trim().split(/\s+/).at(-1) || null;
