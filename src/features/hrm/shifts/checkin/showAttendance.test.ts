/*
 * Feeds `attended` a table of shifts and sent attendances and compares the shift that comes back.
 * The moment is fixed at `at` and the result of the service is empty, so the state and times come
 * from the shift and the action alone. Each row lists just the fields that matter, because
 * `toMatchObject` ignores the others.
 */
import type { Shift } from '../shiftsApi';
import { attended } from './showAttendance';

const at = '2026-03-10T15:00:00.000Z';
const came = { actualCheckIn: '2026-03-10T07:00:00.000Z' };
const waits = { ...came, state: 'bypass_pending' } as const;
const part = (start: string, end: string) => ({ earliest: start, start, end });
/**
 * Read at UTC+7, this check-out is at 17:00, the end of part 1, and `at` is 22:00, inside part 2
 * (21:30 to 23:00).
 */
const BREAK: Partial<Shift> = {
  date: '2026-03-10',
  actualCheckOut: '2026-03-10T10:00:00.000Z',
  snapshot: {
    name: 'Ca gãy',
    type: 'split',
    timeMarkers: part('14:00', '23:00'),
    splitParts: [part('14:00', '17:00'), part('21:30', '23:00')],
  },
};

// Each row holds a title, the shift before, what was sent and the fields expected after. A shift
// that is already `bypass_pending` must keep that state even when the new attendance is an
// ordinary one.
test.each<[string, Partial<Shift>, Parameters<typeof attended>[1], Partial<Shift>]>([
  [
    'a check-in with a bypass waits for the manager',
    { state: 'scheduled' },
    { mode: 'check-in', partIndex: null, isException: true },
    { state: 'bypass_pending', actualCheckIn: at },
  ],
  [
    'a check-out with a bypass waits for the manager',
    { ...came, state: 'in_progress' },
    { mode: 'check-out', partIndex: null, isException: true },
    { ...waits, actualCheckOut: at },
  ],
  [
    'an ordinary check-out doesn’t end the wait for an earlier bypass',
    waits,
    { mode: 'check-out', partIndex: null },
    { ...waits, actualCheckOut: at },
  ],
  [
    'a check-out that the service has already recorded stays as it is',
    { ...waits, actualCheckOut: '2026-03-10T14:59:00.000Z' },
    { mode: 'check-out', partIndex: null, isException: true },
    { ...waits, actualCheckOut: '2026-03-10T14:59:00.000Z' },
  ],
  [
    'a check-out from part 1 of a split shift starts the break',
    { ...came, state: 'in_progress' },
    { mode: 'check-out', partIndex: 1 },
    { ...came, state: 'on_break', actualCheckOutP1: at, actualCheckOut: at },
  ],
  [
    'a check-in to part 2 is recorded while the bypass of part 1 still waits',
    { ...waits, ...BREAK },
    { mode: 'check-in', partIndex: 2 },
    { ...waits, actualCheckInP2: at },
  ],
])('%s', (_, shift, sent, shown) => expect(attended(shift as Shift, sent, {}, at)).toMatchObject(shown));
