/*
 * Checks the path from form values to a request: which days can be chosen, when a form is
 * complete, and what body `filingOf` builds for each type. The cases share one shift and a base
 * form, and each overrides just the fields it is about. Complete forms go through `isComplete`
 * before `filingOf`, the order that the code relies on, because `filingOf` formats fields without
 * checking that they are set.
 */
import { ictDayOf } from '@/utils/vietnamTime';
import type { Shift } from '../shiftsApi';
import { correctableRange, filingOf, isComplete, newCorrectionValues, type CorrectionValues } from './correctionForm';

/**
 * The day is the 20th on purpose of the checks below: the shift is on the 10th, so a body with the
 * 20th in it would show that more than the hours and minutes of a picked time was used.
 */
const clock = (text: string) => new Date(`2025-03-20T${text}:00+07:00`);
const shiftId = '00000021-0000-0000-0000-000000000001';
/**
 * The check-in is 13:54 in Vietnam; its 20 seconds are lost on the way through the form. There is
 * no recorded check-out, so a correction that doesn't pick one sends null.
 */
const shift = {
  id: shiftId,
  date: '2025-03-10',
  snapshot: { type: 'regular', timeMarkers: { earliest: '13:30', start: '14:00', end: '22:00' } },
  actualCheckIn: '2025-03-10T06:54:20Z',
} as Shift;
const photo = { uri: 'file:///a.jpg', name: 'a.jpg' };
/**
 * The spaces around the reason are there to show that the body gets it trimmed.
 */
const valuesOf = (given: Partial<CorrectionValues>): CorrectionValues => ({
  ...newCorrectionValues(),
  reason: '  Quên quẹt thẻ ra ',
  ...given,
});

// A week before 1 March is 22 February, so the range starts there. On 8 March, a week back is
// exactly 1 March, and the start of the month stands.
test.each([
  ['2025-03-01T02:00:00+07:00', '2025-02-22', '2025-03-31'],
  ['2025-03-08T02:00:00+07:00', '2025-03-01', '2025-03-31'],
  ['2025-02-28T23:59:00+07:00', '2025-02-01', '2025-02-28'],
  // In UTC it is still February.
  ['2025-03-01T00:30:00+07:00', '2025-02-22', '2025-03-31'],
])('on %s shifts from %s to %s can be chosen', (now, from, to) =>
  expect(correctableRange(ictDayOf(Date.parse(now)))).toEqual({ from, to }),
);

// The day of the trip is built from local parts, where month 2 is March. At 01:00 in Vietnam it is
// still 4 March in UTC, so the expected 5 March needs the local day.
test.each<[string, Partial<CorrectionValues>, object]>([
  [
    'a correction of the check-out sends the recorded check-in, too',
    { checkOut: clock('22:10') },
    { shiftId, requestedCheckIn: '2025-03-10T13:54:00+07:00', requestedCheckOut: '2025-03-10T22:10:00+07:00' },
  ],
  [
    'a corrected check-in before the window opens is on the shift’s day',
    { checkIn: clock('12:00') },
    { shiftId, requestedCheckIn: '2025-03-10T12:00:00+07:00', requestedCheckOut: null },
  ],
  [
    'a request to count an absence as presence has times without a date',
    { type: 'absent_to_present', actualCheckIn: clock('14:00'), actualCheckOut: clock('22:00') },
    { type: 'absent_to_present', shiftId, requestedCheckIn: '14:00', requestedCheckOut: '22:00' },
  ],
  [
    'a request for half a day off leaves out the fields of other types',
    { type: 'half_day_convert', splitAt: clock('18:00'), halfDayPeriod: 'morning', actualCheckIn: clock('14:00') },
    { type: 'half_day_convert', shiftId, splitAt: '18:00', halfDayPeriod: 'morning' },
  ],
  [
    'a request about missing proofs has no times',
    { type: 'incomplete_validation' },
    { type: 'incomplete_validation', shiftId },
  ],
  [
    'a request for a business trip has a location and a day instead of a shift',
    {
      type: 'full_day_business_trip',
      locationId: 'here',
      tripDay: new Date(2025, 2, 5, 1),
      tripCheckIn: clock('08:00'),
      tripCheckOut: clock('17:00'),
      attachments: [photo],
    },
    {
      type: 'full_day_business_trip',
      evidenceS3Keys: [],
      locationId: 'here',
      date: '2025-03-05',
      requestedCheckIn: '08:00',
      requestedCheckOut: '17:00',
    },
  ],
])('%s', (_, given, expected) => {
  const values = valuesOf(given);
  expect(isComplete(values, shift, false)).toBe(true);
  // If `filingOf` returned a problem, `filing` would be undefined and the comparison would fail.
  // The trip keeps an empty list of keys although a photo is attached, since the body is built
  // without them.
  expect(filingOf(values, shift).filing?.body).toEqual({ reason: 'Quên quẹt thẻ ra', ...expected });
});

// The other cases pass no id, and their bodies have no `employeeId`.
test('a manager’s request names the employee', () => {
  const { filing } = filingOf(valuesOf({ checkOut: clock('22:10') }), shift, 'somebody');
  expect(filing?.body.employeeId).toBe('somebody');
});

// No case needs evidence, so a missing photo can't be the cause. The first has a time but too
// short a reason; each of the others lacks one field that its type needs.
test.each<[Partial<CorrectionValues>, boolean]>([
  [{ checkOut: clock('22:00'), reason: 'quên thẻ ' }, false],
  [{ type: 'absent_to_present', actualCheckIn: clock('14:00') }, false],
  [{ type: 'half_day_convert', splitAt: clock('18:00') }, false],
  [{ type: 'full_day_business_trip', locationId: 'here', tripCheckIn: clock('08:00') }, false],
])('a form with %j is not complete', (given, needsEvidence) =>
  expect(isComplete(valuesOf(given), shift, needsEvidence)).toBe(false),
);

test('a correction is incomplete without a shift, without any time, or without a required photo', () => {
  expect(isComplete(valuesOf({ checkOut: clock('22:00') }), undefined, false)).toBe(false);
  // Nothing is picked here, so the recorded check-in was the last time left. With it set to null,
  // neither time remains.
  expect(isComplete(valuesOf({}), { ...shift, actualCheckIn: null }, false)).toBe(false);
  expect(isComplete(valuesOf({}), shift, true)).toBe(false);
  // No time is picked in this case either: the recorded check-in is enough for a correction.
  expect(isComplete(valuesOf({ attachments: [photo] }), shift, true)).toBe(true);
});
