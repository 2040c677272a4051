/*
 * Pins down on which day a picked clock time falls, which recorded times a correction offers, when
 * a check-out counts as overtime, and which messages the two schemas give. A picked time has no
 * date, so the day follows from the shift's markers. The shifts below cover the cases that differ:
 * within one day, past midnight, ending at midnight, and in two parts. Check-in and check-out are
 * tested apart because the same shift can place them by different rules.
 */
import type { Shift } from '../shiftsApi';
import {
  correctableTimes,
  correctionSchema,
  correctionTimeIso,
  isBeyondOvertimeThreshold,
  regularizationSchema,
  requestedCheckInIso,
  requestedCheckOutIso,
} from './correctionRequests';

const shiftDate = '2025-03-10';
/**
 * The overtime threshold is 60 minutes in each shift built with this; two overtime cases leave it
 * out by passing their markers directly.
 */
const markers = (earliest: string, start: string, end: string) => ({ earliest, start, end, otThreshold: 60 });
/**
 * `more` is spread last, so it can replace the type `regular`.
 */
const shiftOf = (timeMarkers: object, more: object = {}) =>
  ({ date: shiftDate, snapshot: { type: 'regular', timeMarkers, ...more } }) as Shift;

const day = shiftOf(markers('07:30:00', '08:00:00', '17:00:00'));
/**
 * The end is earlier than the start, so this shift runs into 11 March.
 */
const night = shiftOf(markers('21:30:00', '22:00:00', '06:00:00'));
const evening = shiftOf(markers('13:30', '14:00', '22:00'));
const untilMidnight = shiftOf(markers('15:30', '16:00', '00:00'));
/**
 * The outer markers span both parts and end at 01:00, yet part 1 ends at 14:00 on the same day. A
 * rule that looked at the outer end would treat part 1 as running past midnight.
 */
const split = shiftOf(markers('09:30', '10:00', '01:00'), {
  type: 'split',
  splitParts: [markers('09:30', '10:00', '14:00'), markers('19:30', '20:00', '01:00')],
});

// A time earlier than its anchor belongs to the next day: 00:20 is before 21:30, so it falls on 11
// March. An equal time stays on the shift's day. The anchor with a date is 14:30 UTC, which is
// 21:30 in Vietnam.
test.each([
  ['after its anchor is on the shift’s day', '23:10', '21:30', '2025-03-10T23:10:00+07:00'],
  ['before its anchor is on the next day', '00:20', '21:30:00', '2025-03-11T00:20:00+07:00'],
  ['equal to its anchor is on the shift’s day', '07:30', '07:30', '2025-03-10T07:30:00+07:00'],
  ['without an anchor is on the shift’s day', '00:20', undefined, '2025-03-10T00:20:00+07:00'],
  ['with an unreadable anchor is on the shift’s day', '00:20', '7h30', '2025-03-10T00:20:00+07:00'],
  ['before an anchor that has a date is on the next day', '00:20', '2025-03-10T14:30:00Z', '2025-03-11T00:20:00+07:00'],
])('a picked time %s', (_, picked, anchor, expected) =>
  expect(correctionTimeIso({ shiftDate, picked, anchor })).toBe(expected),
);

test('a shift’s date that comes with a time counts as its day', () =>
  expect(correctionTimeIso({ shiftDate: '2025-03-10T00:00:00Z', picked: '08:00' })).toBe('2025-03-10T08:00:00+07:00'));

// A check-in before the window must not move to the next day, as 05:45 on the day shift shows. For
// the night shift the next day holds up to and including its end: 06:00 is on 11 March, but 06:01
// is back on 10 March.
test.each([
  ['before the window of a day shift is on the shift’s day', day, '05:45', '10T05:45'],
  ['after the start of a day shift is on the shift’s day', day, '09:10', '10T09:10'],
  ['before the window of a night shift is on the shift’s day', night, '20:50', '10T20:50'],
  ['after midnight on a night shift is on the next day', night, '00:20', '11T00:20'],
  ['at the end of a night shift is on the next day', night, '06:00', '11T06:00'],
  ['after the end of a night shift is on the shift’s day', night, '06:01', '10T06:01'],
  ['before a shift that ends at midnight is on the shift’s day', untilMidnight, '14:00', '10T14:00'],
  ['after midnight is on the shift’s day if only part 2 runs past midnight', split, '00:30', '10T00:30'],
])('a requested check-in %s', (_, shift, picked, expected) =>
  expect(requestedCheckInIso(shift, picked)).toBe(`2025-03-${expected}:00+07:00`),
);

// Unlike a check-in, a check-out may be later than the end and still be on the next day: 06:05
// from the night shift is on 11 March. The evening shift ends at 22:00, but 00:40 is before its
// window opens at 13:30, so it also counts as the next day.
test.each([
  ['from a day shift is on the shift’s day', day, '17:05', '10T17:05'],
  ['from a night shift in the morning is on the next day', night, '06:05', '11T06:05'],
  ['from a night shift before midnight is on the shift’s day', night, '23:30', '10T23:30'],
  ['from an evening shift after midnight is on the next day', evening, '00:40', '11T00:40'],
  ['from part 1 of a split shift is on the shift’s day', split, '14:10', '10T14:10'],
])('a requested check-out %s', (_, shift, picked, expected) =>
  expect(requestedCheckOutIso(shift, picked)).toBe(`2025-03-${expected}:00+07:00`),
);

test('the correction of a split shift offers the check-out of its first part', () => {
  // The values are plain markers, not times: the test is about which field is chosen.
  const actual = { actualCheckIn: 'in', actualCheckOut: 'out', actualCheckOutP1: 'out of part 1' };
  expect(correctableTimes({ ...split, ...actual }).checkOut).toBe('out of part 1');
  expect(correctableTimes({ ...day, ...actual }).checkOut).toBe('out');
});

// The limit itself is not overtime: 17:00 plus 60 minutes is 18:00, and 18:01 is the first minute
// beyond it. For the evening shift the limit is 23:00, and 00:30 on the next day is past it. An
// end that can't be read gives false, and without a threshold one minute past the end is enough.
test.each([
  [day, '18:00', false],
  [day, '18:01', true],
  [evening, '00:30', true],
  [night, '23:30', false],
  [shiftOf({ start: '08:00', end: '17h' }), '23:30', false],
  [shiftOf({ start: '08:00', end: '17:00' }), '17:01', true],
])('whether a check-out means overtime: case %#', (shift, picked, expected) =>
  expect(isBeyondOvertimeThreshold(shift, requestedCheckOutIso(shift, picked))).toBe(expected),
);

/**
 * Upper and lower case are mixed, so the schemas have to accept both in an id.
 */
const shiftId = 'ABCDEF00-0000-0000-0000-00000000000a';
/**
 * Exactly 10 characters, the least a correction accepts; "quên quẹt" in a case below has 9 and
 * fails.
 */
const reason = 'Quên quẹt!';
/**
 * Gives an empty list if parsing succeeded. The order is kept, and it matters: `filingOf` shows
 * just the first message.
 */
const issuesOf = (result: { error?: { issues: { path: PropertyKey[]; message: string }[] } }) =>
  result.error?.issues.map(({ path, message }) => [path.join('.'), message]) ?? [];

// Spaces around a reason are allowed. Times need a date and an offset, so "17:00" alone is
// rejected, while both "+07:00" and "Z" pass.
test.each<[object, string[][]]>([
  [{ requestedCheckOut: '2025-03-10T17:00:00+07:00', reason: `  ${reason} ` }, []],
  [{}, [['requestedCheckIn', 'Chọn ít nhất giờ vào hoặc giờ ra đề xuất']]],
  [{ requestedCheckIn: '17:00' }, [['requestedCheckIn', 'Giờ không hợp lệ']]],
  [
    { shiftId: 'ca-1', reason: 'quên quẹt', requestedCheckIn: '2025-03-10T08:00:00Z' },
    [
      ['shiftId', 'Ca không hợp lệ'],
      ['reason', 'Lý do tối thiểu 10 ký tự'],
    ],
  ],
  [
    { shiftId: undefined, requestedCheckIn: '2025-03-10T08:00:00Z', reason: 'x'.repeat(301) },
    [
      ['shiftId', 'Chọn ca cần chỉnh công'],
      ['reason', 'Lý do tối đa 300 ký tự'],
    ],
  ],
])('what is wrong with the correction %j', (given, expected) => {
  // `given` is spread last, so a case can also take a field away by setting it to undefined.
  const blank = { shiftId, reason, requestedCheckIn: null, requestedCheckOut: null };
  expect(issuesOf(correctionSchema.safeParse({ ...blank, ...given }))).toEqual(expected);
});

/**
 * Regularizations take bare clock times, unlike corrections.
 */
const present = { type: 'absent_to_present', requestedCheckIn: '07:05', requestedCheckOut: '15:00' };
const half = { type: 'half_day_convert', halfDayPeriod: 'morning', splitAt: '07:30' };
// A reason of 301 characters passes here, though a correction with it fails. A split time needs
// two digits for the hour and a real hour, so "7:30" and "24:00" are rejected. A blank one counts
// as not chosen and gets the other message.
test.each<[object, string[][]]>([
  [{ type: 'incomplete_validation', reason: 'x'.repeat(301) }, []],
  [present, []],
  [half, []],
  [{ ...half, splitAt: '7:30' }, [['splitAt', 'Mốc chia nửa ngày phải có dạng HH:mm.']]],
  [{ ...half, splitAt: '24:00' }, [['splitAt', 'Mốc chia nửa ngày phải có dạng HH:mm.']]],
  [
    { type: 'half_day_convert', splitAt: ' ' },
    [
      ['splitAt', 'Chọn mốc chia nửa ngày.'],
      ['halfDayPeriod', 'Chọn buổi nghỉ sáng hoặc chiều.'],
    ],
  ],
  [{ ...present, requestedCheckOut: null }, [['requestedCheckOut', 'Chọn giờ ra ca thực tế.']]],
  [{ ...present, shiftId: '' }, [['shiftId', 'Chọn ca cần điều chỉnh.']]],
  [{ ...present, shiftId: '1' }, [['shiftId', 'Ca cần điều chỉnh không hợp lệ.']]],
])('what is wrong with the regularization %j', (given, expected) =>
  expect(issuesOf(regularizationSchema.safeParse({ shiftId, reason, ...given }))).toEqual(expected),
);
