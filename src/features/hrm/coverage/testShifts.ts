/*
 * Builds shifts and roster entries for tests from short strings. `testShift` turns a window such
 * as "08:00-12:00" into a planned shift with optional check-ins, and `scheduled` pairs it with an
 * employee's row. Clock times become instants on `DAY` through `instant`.
 */
import type { ScheduledEntry } from '../shifts/rosterCells';
import type { RosterRow } from '../shifts/rostersApi';
import type { Shift, ShiftTimeMarkers } from '../shifts/shiftsApi';

/** The roster day of the tests. */
export const DAY = '2024-05-01';

/** "08:20" on the roster day, or "+1 01:00" on the next. */
export const instant = (time: string) =>
  time.startsWith('+1') ? `2024-05-02T${time.slice(3)}:00+07:00` : `${DAY}T${time}:00+07:00`;

type Times = { in?: string; out?: string; out1?: string; in2?: string };

/** A shift of "08:00-17:00", or in two parts of "10:00-14:00 17:00-22:00". */
export function testShift(window: string, times: Times = {}, more: Partial<Shift> = {}, late?: number): Shift {
  // A space separates the parts, and two or more make the shift a split one. An end after midnight
  // stays as written, such as "22:00-06:00".
  const parts = window
    .split(' ')
    .filter(Boolean)
    .map((part): ShiftTimeMarkers => {
      const [start, end] = part.split('-');
      return { start, end };
    });
  // A time that isn't given stays undefined, which stands for no check-in or check-out.
  const at = (time?: string) => time && instant(time);
  // The window doubles as the id, so two shifts with the same window need different ids through
  // `more`. That is spread last and shallowly: a `snapshot` in it replaces the whole plan.
  return {
    id: window,
    date: DAY,
    state: 'scheduled',
    locationId: 'here',
    shiftTemplateId: window,
    shiftTemplateCode: 'S1',
    snapshot: {
      name: 'Ca sáng',
      type: parts.length > 1 ? 'split' : 'regular',
      timeMarkers: { start: parts[0]?.start, end: parts.at(-1)?.end, lateThreshold: late },
      splitParts: parts.length > 1 ? parts : null,
    },
    actualCheckIn: at(times.in),
    actualCheckOut: at(times.out),
    actualCheckOutP1: at(times.out1),
    actualCheckInP2: at(times.in2),
    ...more,
  };
}

/**
 * The default employee id is the same for each call, so tests with several people must pass their
 * own.
 */
export const scheduled = (shift: Shift, row: Partial<RosterRow> = {}): ScheduledEntry => ({
  row: { employeeId: 'e1', employeeName: 'Trần Văn An', position: 'Bếp', cells: [], ...row },
  shift,
});
