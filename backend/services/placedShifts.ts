import type { Hono } from 'hono';
import type { ShiftState, ShiftTimeMarkers } from '@/features/hrm/shifts/shiftsApi';
import { uuid, vnDay, workLocations, employees } from '../data/hrmEmployees';
import { newShift, record, shifts, templates, type ShiftRecord } from '../data/hrmShifts';

const MINUTE = 60_000;
const VIETNAM = 7 * 60 * MINUTE;

/** A shift around now, for tests. */
export type PlacedShift = {
  /** When it begins and ends, in minutes from now: once, or for each part of a split shift. */
  parts: [from: number, to: number][];
  /** "in_progress", "on_break" and "completed" also get their check-ins and check-outs. */
  state?: ShiftState;
  /** Fields that replace those of the made shift. */
  more?: Partial<ShiftRecord>;
};

function place(employeeId: string, { parts, state = 'scheduled', more }: PlacedShift): ShiftRecord {
  const now = Math.floor(Date.now() / MINUTE) * MINUTE;
  const at = (minutes: number) => new Date(now + minutes * MINUTE + VIETNAM).toISOString();
  const clock = (minutes: number) => at(minutes).slice(11, 19);
  const markers = ([from, to]: [number, number]): ShiftTimeMarkers => ({
    // `earliest` must not be before midnight: the other times would count as the next day's.
    earliest: clock(from - 30) < clock(from) ? clock(from - 30) : '00:00:00',
    start: clock(from),
    latest: clock(to + 30),
    end: clock(to),
    lateThreshold: 15,
    otThreshold: 30,
  });
  const [first, last] = [parts[0]!, parts.at(-1)!];
  const date = at(first[0]).slice(0, 10);
  const employee = employees.value.find(({ id }) => id === employeeId);
  const location = employee?.primaryLocation.location.id ?? workLocations.value[0]!.id;
  const shift = newShift(employeeId, date, templates.value[0]!, location);
  shift.snapshot = {
    name: 'Ca thử',
    type: parts.length > 1 ? 'split' : clock(last[1]) < clock(first[0]) ? 'overnight' : 'regular',
    timeMarkers: markers([first[0], last[1]]),
    splitParts: parts.length > 1 ? parts.map(markers) : null,
    breakConfig: null,
  };
  if (['in_progress', 'on_break', 'completed'].includes(state)) {
    const times = parts.flatMap(([from, to]) => [from - 5, to]);
    for (const minutes of times) {
      if (shift.state === state) break;
      record(shift, shift.state === 'in_progress' ? 'check-out' : 'check-in', now + Math.min(minutes, -1) * MINUTE);
    }
  }
  Object.assign(shift, { state }, more);
  // A shift that began before midnight replaces today's, too.
  const replaced = [date, vnDay()];
  shifts.value = [
    ...shifts.value.filter((each) => each.employeeId !== employeeId || !replaced.includes(each.date)),
    shift,
  ];
  return shift;
}

export default function placedShifts(app: Hono) {
  app.put('/local/shifts/of/:person', async (c) =>
    c.json(place(uuid(Number(c.req.param('person'))), await c.req.json<PlacedShift>()).id),
  );
}
