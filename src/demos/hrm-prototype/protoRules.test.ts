/*
 * Checks the formatting, colour and calendar rules with small tables, mostly at the values where a
 * result flips. The written texts are computed while the tables are built, so those rows already
 * hold a result, whereas the greeting, overtime and leave rows call their rule inside the test.
 */
import {
  formatDate,
  formatElapsed,
  formatHoursDecimal,
  formatRemaining,
  greeting,
  leaveDays,
  money,
  otBarColor,
  overtimeAfter,
  quotaFill,
} from './protoRules';

// The greeting cases replace the clock, and later tests need the real one.
afterEach(() => jest.useRealTimers());

test.each([
  ['04:59', 'Chào buổi tối'],
  ['05:00', 'Chào buổi sáng'],
  ['11:00', 'Chào buổi trưa'],
  ['13:00', 'Chào buổi chiều'],
  ['18:00', 'Chào buổi tối'],
])('at %s it greets with "%s"', (time, text) => {
  // Without a zone suffix the time is read as local, as `getHours` reads it, so the cases hold in
  // any time zone.
  jest.useFakeTimers({ now: new Date(`2026-05-17T${time}:00`) });
  expect(greeting()).toBe(text);
});

test.each([
  [formatRemaining(328), '5h 28ph'],
  [formatRemaining(45), '45 phút'],
  [formatRemaining(120), '2h'],
  [formatRemaining(0), '0 phút'],
  [formatElapsed(3600), '1h 00m'],
  [formatElapsed(3599), '59m 59s'],
  [formatElapsed(7), '0m 07s'],
  [formatHoursDecimal(13500), '3.8h'],
  // Plain rounding of the binary fraction would give 4.2.
  [formatHoursDecimal(15300), '4.3h'],
  [money(999), '999đ'],
  [money(285000), '285.000đ'],
  [formatDate('2026-05-26'), '26/05/2026'],
])('writes %s', (written, wanted) => expect(written).toBe(wanted));

// Exactly one hour late isn't overtime yet: 15:00 is 900 minutes and the limit is 14 * 60 + 60 =
// 900. Without a colon the whole text counts as hours, so "1501" is far above it.
test.each([
  ['15:00', false],
  ['15:01', true],
  ['1501', true],
  ['abc', false],
  ['', false],
])('leaving at "%s" after a shift until 14:00 is overtime: %s', (checkOut, isOvertime) =>
  expect(overtimeAfter('06:00–14:00', checkOut)).toBe(isOvertime),
);

test('an overtime bar changes its colour at 70 and at 90 percent', () => {
  const colors = [69, 70, 89, 90].map(otBarColor);
  expect(new Set(colors).size).toBe(3);
  expect(colors[1]).toBe(colors[2]);
});

// 24 and 31 May 2026 are Sundays, the only rest day here. A reversed period and one with an
// impossible date count as empty.
test.each([
  ['2026-05-25', '2026-05-30', 6, 0, []],
  ['2026-05-24', '2026-05-30', 6, 1, []],
  ['2026-05-31', '2026-06-01', 0, 1, ['Quốc tế Thiếu nhi']],
  ['2026-05-28', '2026-05-27', 0, 0, []],
  ['2026-02-30', '2026-03-02', 0, 0, []],
])('%s to %s takes %s days of leave', (start, end, days, skippedRest, skippedHolidays) => {
  const period = { start, end, restDays: [0], holidays: [{ date: '2026-06-01', name: 'Quốc tế Thiếu nhi' }] };
  expect(leaveDays({ ...period, halfDay: false })).toEqual({ days, skippedRest, skippedHolidays });
  // Half a day comes off once per period, 6 giving 5.5, while 0 stays 0 instead of turning
  // negative.
  expect(leaveDays({ ...period, halfDay: true }).days).toBe(days && days - 0.5);
});

test('an overtime quota changes its colour above 75 and above 90 percent', () => {
  // Here 90 still has the middle colour, unlike in `otBarColor`, where 90 already has the last
  // one.
  const colors = [75, 76, 90, 91].map(quotaFill);
  expect(new Set(colors).size).toBe(3);
  expect(colors[1]).toBe(colors[2]);
});
