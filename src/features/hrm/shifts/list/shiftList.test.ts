/*
 * Checks the week arithmetic, the actions offered on a shift card and the choice of shifts listed
 * under a day. The clock is passed in as a number, so each case fixes its own moment on one set
 * day and needs no fake timers.
 */
import type { Shift, ShiftState } from '../shiftsApi';
import { shiftCardActions, shiftsOfDay } from './shiftCardActions';
import { weekStartOf } from '@/utils/calendarDays';
import { daysOfWeek, rangeForWeek, weekRangeLabel } from './shiftWeeks';

const TODAY = '2026-03-10';
const YESTERDAY = '2026-03-09';
/**
 * The written offset keeps these moments the same in whatever time zone the tests run.
 */
const at = (time: string) => Date.parse(`${TODAY}T${time}+07:00`);

/**
 * The markers come in the order earliest, start, latest, end; an empty array leaves all four
 * undefined.
 */
const shift = (state: string, date = TODAY, markers = ['07:30', '08:00', '17:30', '17:00']): Shift => {
  const [earliest, start, latest, end] = markers;
  return {
    id: `${date} ${state}`,
    date,
    state: state as ShiftState,
    locationId: 'place',
    shiftTemplateId: 'template',
    snapshot: { name: 'Ca', type: 'regular', timeMarkers: { earliest, start, latest, end } },
  };
};
/**
 * Ends on the morning after its date, so the end is a smaller clock time than the start.
 */
const NIGHT = ['21:30', '22:00', '06:30', '06:00'];

test('weeks begin on Monday, across the new year too', () => {
  expect(['2025-12-29', '2026-01-04', '2026-01-01', 'soon'].map(weekStartOf)).toEqual([
    '2025-12-29',
    '2025-12-29',
    '2025-12-29',
    'soon',
  ]);
  expect(weekRangeLabel('2025-12-29')).toBe('Tuần 29/12 – 04/01/2026');
  // 11 days before the Monday and 17 after it: 29 days in all, both ends included.
  expect(rangeForWeek('2025-12-29')).toEqual({ from: '2025-12-18', to: '2026-01-15' });
});

test('a day whose shifts aren’t fetched yet doesn’t count as a day off', () => {
  // Covers 2026-02-26 to 2026-03-26, so the week of 23 March is known up to Thursday and unknown
  // from Friday on.
  const known = rangeForWeek('2026-03-09');
  const days = daysOfWeek('2026-03-23', [shift('scheduled', '2026-03-23T00:00:00Z')], known);
  expect(days.map(({ shifts, isKnown }) => (shifts.length ? 'shift' : isKnown ? 'off' : 'unknown'))).toEqual([
    'shift',
    'off',
    'off',
    'off',
    'unknown',
    'unknown',
    'unknown',
  ]);
});

// Columns: state, actions today at 08:00, actions for the same shift dated yesterday. The unknown
// state shows the two rules for corrections: today a state must be listed to get one, while on a
// past day it gets one unless it is excluded.
test.each([
  ['scheduled', 'checkIn swap', 'correct'],
  ['on_break', 'checkIn correct', 'correct'],
  ['in_progress', 'checkOut correct', 'correct'],
  ['completed', 'correct', 'correct'],
  ['missing_part2', 'correct', 'correct'],
  ['leave', '', ''],
  ['cancelled', '', ''],
  ['bypass_pending', '', ''],
  ['unheard_of', '', 'correct'],
])('a %s shift offers %j today and %j yesterday', (state, today, yesterday) => {
  // Names follow the key order of the object returned by `shiftCardActions`, so reordering its
  // keys breaks the expected texts.
  const offered = (date: string) =>
    Object.entries(shiftCardActions(shift(state, date), TODAY, at('08:00')))
      .flatMap(([action, isOffered]) => (isOffered ? [action] : []))
      .join(' ');
  expect([offered(TODAY), offered(YESTERDAY)]).toEqual([today, yesterday]);
});

// The check-in closes after `end` (17:00), although `latest` is 17:30. The swap depends on state
// and day alone, so it is offered at all three times.
test.each([
  ['offers no check-in before the window opens', '07:29', false],
  ['offers the check-in once the window is open', '07:30', true],
  ['offers no check-in after its end', '17:01', false],
])('a shift in the list %s', (_, time, checkIn) =>
  expect(shiftCardActions(shift('scheduled'), TODAY, at(time))).toMatchObject({ checkIn, swap: true, correct: false }),
);

// Without markers the window counts as neither unopened nor expired, even two days ahead.
test('a shift without times offers the check-in', () =>
  expect(shiftCardActions(shift('scheduled', '2026-03-12', []), TODAY, at('08:00'))).toMatchObject({ checkIn: true }));

test('last night’s shift is listed last under today as long as it can be checked out', () => {
  const night = shift('in_progress', YESTERDAY, NIGHT);
  const all = [night, shift('scheduled')];
  const idsOf = (day: string, time: string) => shiftsOfDay(all, day, TODAY, at(time)).map(({ id }) => id);
  expect(idsOf(TODAY, '08:00')).toEqual([`${TODAY} scheduled`, night.id]);
  // Under its own day the night shift is listed once; it is carried over only to today's list.
  expect(idsOf(YESTERDAY, '08:00')).toEqual([night.id]);
  expect(idsOf(TODAY, '12:01')).toEqual([`${TODAY} scheduled`]);
});

test('a shift whose bypass waits for the manager can be checked out, also after midnight', () => {
  const night = { ...shift('bypass_pending', YESTERDAY, NIGHT), actualCheckIn: `${YESTERDAY}T22:01:00+07:00` };
  // `toBe` asks for the very object passed in, not the copy made for judging the check-out.
  expect(shiftsOfDay([night, shift('scheduled')], TODAY, TODAY, at('02:00'))[1]).toBe(night);
  // The check-out follows the state after `asAttended`, the correction the fetched one, which is
  // why `bypass_pending` allows the first and rules out the second.
  expect(shiftCardActions(night, TODAY, at('02:00'))).toMatchObject({ checkIn: false, checkOut: true, correct: false });
});
