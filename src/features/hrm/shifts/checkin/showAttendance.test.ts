import type { Shift } from '../shiftsApi';
import { attended } from './showAttendance';

const at = '2026-03-10T15:00:00.000Z';
const came = { actualCheckIn: '2026-03-10T07:00:00.000Z' };
const waits = { ...came, state: 'bypass_pending' } as const;
const part = (start: string, end: string) => ({ earliest: start, start, end });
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

test.each<[string, Partial<Shift>, Parameters<typeof attended>[1], Partial<Shift>]>([
  [
    'an exception check-in waits for the manager',
    { state: 'scheduled' },
    { mode: 'check-in', partIndex: null, isException: true },
    { state: 'bypass_pending', actualCheckIn: at },
  ],
  [
    'so does an exception check-out',
    { ...came, state: 'in_progress' },
    { mode: 'check-out', partIndex: null, isException: true },
    { ...waits, actualCheckOut: at },
  ],
  [
    'an ordinary check-out decides nothing about the exception before it',
    waits,
    { mode: 'check-out', partIndex: null },
    { ...waits, actualCheckOut: at },
  ],
  [
    'what the service has told already stays',
    { ...waits, actualCheckOut: '2026-03-10T14:59:00.000Z' },
    { mode: 'check-out', partIndex: null, isException: true },
    { ...waits, actualCheckOut: '2026-03-10T14:59:00.000Z' },
  ],
  [
    'the break of a split shift',
    { ...came, state: 'in_progress' },
    { mode: 'check-out', partIndex: 1 },
    { ...came, state: 'on_break', actualCheckOutP1: at, actualCheckOut: at },
  ],
  [
    'the second part of a shift whose exception still waits',
    { ...waits, ...BREAK },
    { mode: 'check-in', partIndex: 2 },
    { ...waits, actualCheckInP2: at },
  ],
])('%s', (_, shift, sent, shown) => expect(attended(shift as Shift, sent, {}, at)).toMatchObject(shown));
