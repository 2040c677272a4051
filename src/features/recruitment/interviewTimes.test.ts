/*
 * Pins down how instants are read and written by Vietnam's clock, and the bounds of the calendar's
 * weeks and months. Inputs go through `vn`, which turns a Vietnamese clock time into the UTC text
 * that the functions take, so no result depends on the zone of the machine. The current time is
 * passed in as an argument, which keeps the relative texts fixed.
 */
import { monthGridDays, monthPeriod, weekPeriod } from '@/utils/calendarDays';
import * as times from './interviewTimes';

/** A clock time in Vietnam. */
const vn = (text: string) => new Date(`${text}+07:00`).toISOString();
/**
 * The usual "now" of the tables below: a Friday, 05:00 UTC.
 */
const noon = vn('2026-09-25T12:00:00');

// 17:00 UTC is 00:00 at +07:00, so one millisecond moves the day from the 24th to the 25th.
// `vnIsoAt` counts from that Vietnamese day: the 25th plus 1 day, 9 hours and 90 minutes gives the
// 26th at 10:30.
test('a new day begins in Vietnam at 17:00 UTC, whatever the phone’s time zone', () => {
  expect(times.vnDayKey('2026-09-24T16:59:59.000Z')).toBe('2026-09-24');
  expect(times.vnDayKey('2026-09-24T17:00:00.000Z')).toBe('2026-09-25');
  expect(times.whenText('2026-09-24T17:00:00.000Z')).toBe('00:00 · 25/09');
  expect(times.weekdayDate('2026-09-24T17:00:00.000Z')).toBe('T6 25/09');
  expect(times.vnIsoAt('2026-09-24T17:00:00.000Z', 1, 9, 90)).toBe(vn('2026-09-26T10:30:00'));
});

// Rounding comes before the choice of unit. 30 seconds ago is -0.5 minutes, which `Math.round`
// makes -0, so it still counts as ahead; 31 seconds ago becomes -1. 59.5 minutes rounds to 60 and
// is told in hours. Past midnight, 40 minutes stays in minutes, but 70 minutes turns into "Ngày
// mai".
test.each([
  ['2026-09-25T12:00:00', noon, 'còn 0 phút'],
  ['2026-09-25T11:59:30', noon, 'còn 0 phút'],
  ['2026-09-25T11:59:29', noon, '1 phút trước'],
  ['2026-09-25T12:59:30', noon, 'còn 1 giờ'],
  ['2026-09-25T13:30:00', noon, 'còn 2 giờ'],
  ['2026-09-26T00:10:00', vn('2026-09-25T23:30:00'), 'còn 40 phút'],
  ['2026-09-26T00:40:00', vn('2026-09-25T23:30:00'), 'Ngày mai'],
  ['2026-09-27T08:00:00', noon, '2 ngày nữa'],
  ['2026-09-24T22:00:00', vn('2026-09-25T01:00:00'), 'Hôm qua'],
  ['2026-09-23T23:00:00', noon, '2 ngày trước'],
])('%s seen from %s is "%s"', (target, now, text) => expect(times.relativeText(vn(target), now)).toBe(text));

// The first column is worked out while the table is built, so an exception there stops the whole
// file, not one case.
test.each([
  [times.durationText(3725), '1:02:05'],
  [times.durationText(59.9), '00:59'],
  [times.durationText(-5), '00:00'],
  [times.rangeWithDuration(vn('2026-09-25T23:30:00'), 60), '23:30–00:30 · 60 phút'],
  [times.weekLabel('2026-09-28'), 'Tuần 28/09 – 04/10'],
  [times.weekLabel('2026-10-05'), 'Tuần 5 – 11/10'],
  [times.monthLabel('2026-09-28'), 'Tháng 9, 2026'],
  [times.movedFromText(vn('2026-09-25T09:00:00'), vn('2026-09-25T14:00:00'), noon), 'Đổi từ 09:00 cùng ngày'],
  [times.movedFromText(vn('2026-09-25T09:00:00'), vn('2026-09-27T09:00:00'), noon), 'Đổi từ 09:00 · Hôm nay'],
  [times.dayWhenText(vn('2026-09-24T09:00:00'), noon), 'Hôm qua 09:00'],
  [times.dayWhenText(vn('2026-09-27T09:00:00'), noon), '09:00 · 27/09'],
  // A service may send no time at all.
  [times.longDayText(''), ''],
])('a time, length or period is written "%s"', (text, expected) => expect(text).toBe(expected));

// 1 September 2026 is a Tuesday, so the grid begins on Monday 31 August and fills five weeks, 35
// days.
test('a week runs from Monday to Sunday, a month to its last day, and a month’s grid has whole weeks', () => {
  expect(weekPeriod('2026-10-04')).toEqual({ kind: 'tuan', startKey: '2026-09-28', endKey: '2026-10-04' });
  expect(monthPeriod('2026-12-15')).toEqual({ kind: 'thang', startKey: '2026-12-01', endKey: '2026-12-31' });
  expect(monthPeriod('2028-02-10').endKey).toBe('2028-02-29');
  const grid = monthGridDays('2026-09-15');
  expect([grid.length, grid[0], grid.at(-1)]).toEqual([35, '2026-08-31', '2026-10-04']);
});
