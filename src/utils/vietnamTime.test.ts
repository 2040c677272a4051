/*
 * Checks the helpers that turn timestamps, shift markers and hour counts into Vietnamese texts,
 * and those that find the current day and month in Vietnam. Two kinds of input are kept apart:
 * instants are converted to UTC+7, while shift times and weekdays are taken as written. Cases that
 * depend on the current time freeze the clock through at, and afterEach gives the real one back.
 */
import {
  buildVnIso,
  currentMonthRange,
  formatShiftSnapshotWindow,
  formatShiftWindow,
  formatVnDate,
  formatVnDateTime,
  formatVnTime,
  formatWaitSpan,
  formatWorkHours,
  ictCurrentYear,
  ictHourNow,
  ictTodayIso,
  ictYesterdayIso,
  markerTime,
  monthRangeOf,
  relativeDeadline,
  shiftSplitWindows,
  vnWeekday,
} from './vietnamTime';

afterEach(() => jest.useRealTimers());
const at = (now: string) => jest.useFakeTimers({ now: new Date(now) });

// 17:00 UTC is midnight in Vietnam, so one second decides between 30 April and 1 May. A date alone
// counts as midnight UTC and gets the time 07:00. A day that doesn't exist is only rearranged as
// text, and a text that is no date comes back unchanged as the date.
test.each([
  ['2024-05-01', '01/05/2024', '07:00', '01/05/2024 07:00'],
  ['2024-04-30T16:59:59Z', '30/04/2024', '23:59', '30/04/2024 23:59'],
  ['2024-04-30T17:00:00Z', '01/05/2024', '00:00', '01/05/2024 00:00'],
  ['2024-12-31T20:00:00Z', '01/01/2025', '03:00', '01/01/2025 03:00'],
  ['2024-05-01T00:30:00+07:00', '01/05/2024', '00:30', '01/05/2024 00:30'],
  ['2024-13-45', '45/13/2024', '', '45/13/2024'],
  ['2024-13-45T08:30:00', '45/13/2024', '08:30', '45/13/2024 08:30'],
  ['Ca 2', 'Ca 2', '', 'Ca 2'],
  ['', '', '', ''],
  [null, '', '', ''],
])('%j is shown in Vietnam’s time', (text, date, time, both) => {
  expect([formatVnDate(text), formatVnTime(text), formatVnDateTime(text)]).toEqual([date, time, both]);
});

test('a day that doesn’t exist is never passed to Date.parse, which may read it as a later day', () => {
  // The mock returns a valid day for whatever it is given, so a helper that parsed one of these
  // texts would show a weekday or a deadline label instead of an empty text.
  const parse = jest.spyOn(Date, 'parse').mockReturnValue(Date.UTC(2025, 1, 14));
  const texts = ['2024-13-45', '2024-00-10', '2024-05-32'];
  const read = texts.flatMap((text) => [formatVnDate(text), vnWeekday(text), relativeDeadline(text).label]);
  // Restored before the assertion, so that a failure doesn't leave the mock in place for later
  // tests.
  parse.mockRestore();
  expect(read).toEqual(['45/13/2024', '', '', '10/00/2024', '', '', '32/05/2024', '', '']);
});

// The offset is ignored: 08:30 stays 08:30 with "Z" as well as with "+07:00".
test.each([
  ['2024-05-01T08:30:00+07:00', '08:30'],
  ['2024-05-01T08:30:00Z', '08:30'],
  ['17:00:00', '17:00'],
  ['8:30', '8:30'],
  [undefined, ''],
])('the shift time %j is shown as written', (marker, time) => expect(markerTime(marker)).toBe(time));

test('a shift’s times are shown as written, a split shift’s part by part', () => {
  expect(formatShiftWindow({ start: '08:00:00', end: '2024-05-01T17:00:00+07:00' })).toBe('08:00 – 17:00');
  expect(formatShiftWindow({ start: '08:00:00' })).toBe('08:00');
  expect(formatShiftWindow({ end: '17:00:00' })).toBe('');
  const timeMarkers = { start: '09:00:00', end: '21:00:00' };
  // The part without a start is dropped, and the one without an end shows its start alone.
  const splitParts = [{ start: '09:00:00', end: '13:00:00' }, { end: '21:00:00' }, { start: '17:00:00' }];
  expect(shiftSplitWindows({ type: 'split', splitParts, timeMarkers })).toEqual(['09:00 – 13:00', '17:00']);
  expect(formatShiftSnapshotWindow({ type: 'split', splitParts, timeMarkers })).toBe('09:00 – 13:00 · 17:00');
  expect(formatShiftSnapshotWindow({ type: 'fixed', splitParts, timeMarkers })).toBe('09:00 – 21:00');
  // A split shift without parts falls back to its overall times.
  expect(formatShiftSnapshotWindow({ type: 'split', splitParts: [], timeMarkers })).toBe('09:00 – 21:00');
});

// A time within the date is discarded, missing seconds become "00", and if either input is missing
// the result is empty.
test.each([
  ['2024-05-01', '08:30', '2024-05-01T08:30:00+07:00'],
  ['2024-05-01T00:00:00Z', '08:30:15', '2024-05-01T08:30:15+07:00'],
  ['', '08:30', ''],
  ['2024-05-01', undefined, ''],
])('the date %j and time %j are sent as %j', (date, time, iso) => expect(buildVnIso(date, time)).toBe(iso));

// 23:59 UTC on 6 May is already Tuesday in Vietnam, yet the result is Monday, the weekday of the
// written date.
test.each([
  ['2024-05-05', 'CN'],
  ['2024-05-06T23:59:00Z', 'Th2'],
  ['2024-05-99', ''],
  ['', ''],
  [null, ''],
])('the weekday of %j is %j', (date, weekday) => expect(vnWeekday(date)).toBe(weekday));

// Being late is decided on the exact time, the text on rounded minutes: one second past the
// deadline is overdue by "0 phút", and 59 minutes 40 seconds left read "1 giờ".
test.each([
  ['2024-05-01T01:30:00Z', 'Còn 1 giờ', false],
  ['2024-05-01T00:59:40Z', 'Còn 1 giờ', false],
  ['2024-05-01T00:00:20Z', 'Còn 0 phút', false],
  ['2024-04-29T23:00:00Z', 'Quá hạn 1 ngày', true],
  ['2024-04-30T23:59:59Z', 'Quá hạn 0 phút', true],
  ['Ca 2', '', false],
  [null, '', false],
])('a deadline at %j reads "%s"', (deadline, label, overdue) => {
  at('2024-05-01T00:00:00Z');
  expect(relativeDeadline(deadline)).toEqual({ label, overdue });
});

// Both round to whole minutes first: 23.999 hours are 1439.94 minutes, hence 1440 and a full day.
// Waiting then keeps only the largest unit, while work keeps its minutes and never turns into
// days.
test.each([
  [0.5, '30 phút', '0h 30p'],
  [0.999, '1 giờ', '1h'],
  [23.99, '23 giờ', '23h 59p'],
  [23.999, '1 ngày', '24h'],
  [48, '2 ngày', '48h'],
  [8.0833, '8 giờ', '8h 05p'],
  [0.001, '0 phút', '0h'],
  [0, '0 phút', '0h'],
  [-1, '', '—'],
  [NaN, '', '—'],
  [undefined, '', '—'],
])('%p hours are "%s" of waiting and "%s" of work', (hours, wait, work) =>
  expect([formatWaitSpan(hours), formatWorkHours(hours)]).toEqual([wait, work]),
);

test.each([
  ['2024-01-31T16:59:59Z', '2024-01-31', '2024-01-30', 23, '2024-01-01', '2024-01-31'],
  ['2024-01-31T17:30:00Z', '2024-02-01', '2024-01-31', 0, '2024-02-01', '2024-02-29'],
  ['2024-12-31T18:00:00Z', '2025-01-01', '2024-12-31', 1, '2025-01-01', '2025-01-31'],
])('at %s the day in Vietnam is %s', (now, today, yesterday, hour, from, to) => {
  at(now);
  expect([ictTodayIso(), ictYesterdayIso(), ictHourNow()]).toEqual([today, yesterday, hour]);
  // In the last row the year is already 2025 in Vietnam while it is still 2024 in UTC.
  expect(ictCurrentYear()).toBe(Number(today.slice(0, 4)));
  expect(currentMonthRange()).toEqual({ from, to });
});

test('a month’s range ends on its last day', () =>
  expect([1, 2, 4, 12].map((month) => monthRangeOf(2025, month).to)).toEqual([
    '2025-01-31',
    '2025-02-28',
    '2025-04-30',
    '2025-12-31',
  ]));
