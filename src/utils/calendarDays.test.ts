/*
 * Checks formatting, day arithmetic and the merging of picked days and times. Expected values are
 * built from local date parts, so they don't depend on the time zone of the machine.
 */
import {
  addDays,
  formatClock,
  formatDay,
  fromIsoDay,
  isCalendarDay,
  toIsoDay,
  withPickedDay,
  withPickedTime,
  withStart,
} from './calendarDays';

/**
 * Months count from 0, so `at(5, 7)` is 5 March 2026, 07:05.
 */
const at = (day: number, hour = 0) => new Date(2026, 2, day, hour, 5);

test('days and clock times are those of the phone’s time zone', () => {
  expect([formatDay(at(5)), formatClock(at(5, 7)), toIsoDay(at(5))]).toEqual(['05/03/2026', '07:05', '2026-03-05']);
  // Only the first ten characters are read; the time and the "Z" don't move the day.
  expect(fromIsoDay('2026-03-05T23:00:00Z')).toEqual(new Date(2026, 2, 5));
  expect([addDays('2025-01-01', -1), addDays('2024-02-28', 1)]).toEqual(['2024-12-31', '2024-02-29']);
});

// Columns: the old end, the new start, the expected end. In the last row 19:00 is after 07:00, but
// only the days are compared.
test.each([
  ['also becomes the end if there is none yet', null, at(8), at(8)],
  ['replaces an end on an earlier day', at(10), at(12), at(12)],
  ['keeps a later end', at(10), at(8), at(10)],
  ['keeps an end on the same day, even at an earlier time', at(10, 7), at(10, 19), at(10, 7)],
])('a new start %s', (_case, to, from, end) => expect(withStart({ from: null, to }, from)).toEqual({ from, to: end }));

test.each([
  ['2024-02-29', true],
  ['2025-02-29', false],
  ['2025-13-01', false],
  ['2025-1-6', false],
  ['2025-01-06T00:00', false],
])('"%s" is a day of the calendar: %s', (text, isDay) => expect(isCalendarDay(text)).toBe(isDay));

test('picking a day keeps the clock time, and picking a time keeps the day', () => {
  // From 31 January to 3 February: setting the month alone first would overflow into March.
  const at = new Date(2026, 0, 31, 22, 15, 42).toISOString();
  expect(withPickedDay(at, new Date(2026, 1, 3))).toBe(new Date(2026, 1, 3, 22, 15, 42).toISOString());
  expect(withPickedTime(at, new Date(2000, 0, 1, 6, 5, 9))).toBe(new Date(2026, 0, 31, 6, 5).toISOString());
  expect(toIsoDay(new Date(withPickedTime(undefined, new Date())))).toBe(toIsoDay(new Date()));
});
