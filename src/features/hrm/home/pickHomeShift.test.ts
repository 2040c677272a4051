/*
 * Checks that pickHomeShift prefers the running shift to the next one of today while its bypass
 * waits for approval. The running shift stands second in the list, so simply taking the first
 * would fail.
 */
import type { Shift } from '../shifts/shiftsApi';
import { pickHomeShift } from './pickHomeShift';

/**
 * The argument starts with the day: "11T02:00" is 02:00 on 11 March. The fixed offset makes the
 * result independent of the machine's time zone.
 */
const at = (time: string) => `2026-03-${time}:00+07:00`;

const shift = (id: string, date: string, [earliest, start, end]: string[], more: Partial<Shift> = {}): Shift => ({
  id,
  date: `2026-03-${date}`,
  state: 'scheduled',
  locationId: 'place',
  shiftTemplateId: 'template',
  snapshot: { name: id, type: 'regular', timeMarkers: { earliest, start, latest: end, end } },
  ...more,
});

/**
 * Earliest check-in, start and end; this end falls on the next day.
 */
const NIGHT = ['21:30', '22:00', '06:00'];
const MORNING = ['06:30', '07:00', '11:00'];
const EVENING = ['16:30', '17:00', '22:00'];
const outsideRules = (time: string): Partial<Shift> => ({ state: 'bypass_pending', actualCheckIn: at(time) });

test.each([
  ['a night shift after midnight', shift('running', '10', NIGHT, outsideRules('10T22:01')), '11T02:00'],
  ['a morning shift before an evening shift', shift('running', '11', MORNING, outsideRules('11T07:01')), '11T10:00'],
])('a shift whose bypass waits for approval can be checked out of from the home: %s', (_, running, time) => {
  const shifts = [shift('next', '11', EVENING), running];
  // `toBe` demands the very record from the list; an equal copy would fail.
  expect(pickHomeShift(shifts, '2026-03-11', Date.parse(at(time)))).toBe(running);
});
