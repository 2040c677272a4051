/*
 * Covers the three rules for sending a returned request again: which body results, which reasons
 * pass, and which files are refused. The body cases compare the whole result, so they also show
 * which fields are left out.
 */
import type { CorrectionRequest, Regularization } from '../shiftRequestsApi';
import { isReasonAcceptable, refusedFiles, resubmissionOf, type ResubmitTarget } from './resubmitRules';

/**
 * The date differs on purpose from those of the old requests: only the clock time of a picked
 * value is used, and the day in an expected result has to come from the old request.
 */
const clock = (text: string) => new Date(`2025-06-20T${text}:00+07:00`);
/**
 * Its 16 characters are fewer than the 20 that a regularization needs, which matters for the
 * reason cases below.
 */
const reason = 'Quên quẹt thẻ ra';
const correction = (item: Partial<CorrectionRequest>): ResubmitTarget => ({
  kind: 'correction',
  item: { id: '1', reason, ...item } as CorrectionRequest,
});
const regularization: ResubmitTarget = { kind: 'regularization', item: { id: '2', reason } as Regularization };

// Columns: title, times of the old request, what was entered, expected body. An unchanged reason
// is left out of the body. To trace the move from 00:30 to 23:45: the check-out first gets the old
// day, 2 May, 33 h 45 min after the check-in. Moving it back a day brings it from 23 h 15 min to
// 45 min away from the old time, so it moves. In the mistyped 18:00 case, a day earlier would put
// the check-in 14 h 30 min from 08:30 instead of 9 h 30 min, so it stays.
test.each<[string, Partial<CorrectionRequest>, Parameters<typeof resubmissionOf>[1], object]>([
  [
    'an unchanged time is sent again without its seconds',
    { requestedCheckIn: '2024-05-01T22:30:15+07:00' },
    { reason: ` ${reason}\n`, checkIn: clock('22:30') },
    { requestedCheckIn: '2024-05-01T22:30:00+07:00' },
  ],
  [
    'a check-in that was missing gets the day of the check-out',
    { requestedCheckOut: '2024-05-02T06:05:00+07:00' },
    { reason: 'Bổ sung bảng công', checkIn: clock('05:10'), checkOut: clock('06:15') },
    {
      requestedCheckIn: '2024-05-02T05:10:00+07:00',
      requestedCheckOut: '2024-05-02T06:15:00+07:00',
      reason: 'Bổ sung bảng công',
    },
  ],
  [
    'a time that is stored in UTC keeps its day in Vietnam',
    { requestedCheckOut: '2024-05-01T23:05:00Z' },
    { reason, checkOut: clock('06:05') },
    { requestedCheckOut: '2024-05-02T06:05:00+07:00' },
  ],
  [
    'a check-out changed from 00:30 to 23:45 moves to the day before',
    { requestedCheckIn: '2024-05-01T14:00:00+07:00', requestedCheckOut: '2024-05-02T00:30:00+07:00' },
    { reason, checkIn: clock('14:00'), checkOut: clock('23:45') },
    { requestedCheckIn: '2024-05-01T14:00:00+07:00', requestedCheckOut: '2024-05-01T23:45:00+07:00' },
  ],
  [
    'a check-in changed from 00:10 to 23:50 moves to the day before',
    { requestedCheckIn: '2024-05-02T00:10:00+07:00', requestedCheckOut: '2024-05-02T06:00:00+07:00' },
    { reason, checkIn: clock('23:50'), checkOut: clock('06:10') },
    { requestedCheckIn: '2024-05-01T23:50:00+07:00', requestedCheckOut: '2024-05-02T06:10:00+07:00' },
  ],
  [
    'a new check-in at 18:00 is on the day before a check-out at 02:00',
    { requestedCheckOut: '2024-05-02T02:00:00+07:00' },
    { reason, checkIn: clock('18:00'), checkOut: clock('02:00') },
    { requestedCheckIn: '2024-05-01T18:00:00+07:00', requestedCheckOut: '2024-05-02T02:00:00+07:00' },
  ],
  [
    'a check-in mistyped as later than the check-out stays on its day',
    { requestedCheckIn: '2024-05-01T08:30:00+07:00', requestedCheckOut: '2024-05-01T17:00:00+07:00' },
    { reason, checkIn: clock('18:00'), checkOut: clock('17:00') },
    { requestedCheckIn: '2024-05-01T18:00:00+07:00', requestedCheckOut: '2024-05-01T17:00:00+07:00' },
  ],
  [
    'a new check-out mistyped as earlier than the check-in stays on its day',
    { requestedCheckIn: '2024-05-01T08:30:00+07:00' },
    { reason, checkIn: clock('08:30'), checkOut: clock('07:00') },
    { requestedCheckIn: '2024-05-01T08:30:00+07:00', requestedCheckOut: '2024-05-01T07:00:00+07:00' },
  ],
  ['a picked time isn’t sent if the old request has no times', {}, { reason, checkOut: clock('06:05') }, {}],
])('%s', (_, item, entered, body) => expect(resubmissionOf(correction(item), entered).body).toEqual(body));

// Length is counted after trimming, so ten characters between spaces pass for a correction. The
// old reason passes for a regularization despite its length because, once trimmed, it is
// unchanged. The upper limit of 1000 applies in either case.
test.each([
  [correction({}), 'x'.repeat(9), false],
  [correction({}), ` ${'x'.repeat(10)} `, true],
  [regularization, 'x'.repeat(19), false],
  [regularization, 'x'.repeat(20), true],
  [regularization, `${reason} `, true],
  [regularization, 'x'.repeat(1001), false],
])('whether a reason is accepted: case %#', (target, text, expected) =>
  expect(isReasonAcceptable(text, target)).toBe(expected),
);

test('files of an unsupported type are named', () => {
  expect(refusedFiles([{ name: 'a.Jpg' }, { name: 'b.PDF' }])).toBeUndefined();
  // Endings match in either case, but the dot is required, so a file named just `png` is refused.
  // The pattern is anchored at the end, which proves that `a.jpeg` isn't listed and the order is
  // kept.
  expect(refusedFiles([{ name: 'a.jpeg' }, { name: 'b.HEIC' }, { name: 'png' }])).toMatch(/: b\.HEIC, png$/);
});
