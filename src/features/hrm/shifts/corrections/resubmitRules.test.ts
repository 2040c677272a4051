import type { CorrectionRequest, Regularization } from '../shiftRequestsApi';
import { isReasonAcceptable, refusedFiles, resubmissionOf, type ResubmitTarget } from './resubmitRules';

const clock = (text: string) => new Date(`2025-06-20T${text}:00+07:00`);
const reason = 'Quên quẹt thẻ ra';
const correction = (item: Partial<CorrectionRequest>): ResubmitTarget => ({
  kind: 'correction',
  item: { id: '1', reason, ...item } as CorrectionRequest,
});
const regularization: ResubmitTarget = { kind: 'regularization', item: { id: '2', reason } as Regularization };

test.each<[string, Partial<CorrectionRequest>, Parameters<typeof resubmissionOf>[1], object]>([
  [
    'an untouched time is sent again, in whole minutes',
    { requestedCheckIn: '2024-05-01T22:30:15+07:00' },
    { reason: ` ${reason}\n`, checkIn: clock('22:30') },
    { requestedCheckIn: '2024-05-01T22:30:00+07:00' },
  ],
  [
    'a new side takes the day of the other',
    { requestedCheckOut: '2024-05-02T06:05:00+07:00' },
    { reason: 'Bổ sung bảng công', checkIn: clock('05:10'), checkOut: clock('06:15') },
    {
      requestedCheckIn: '2024-05-02T05:10:00+07:00',
      requestedCheckOut: '2024-05-02T06:15:00+07:00',
      reason: 'Bổ sung bảng công',
    },
  ],
  [
    'a time of Greenwich keeps its day in Vietnam',
    { requestedCheckOut: '2024-05-01T23:05:00Z' },
    { reason, checkOut: clock('06:05') },
    { requestedCheckOut: '2024-05-02T06:05:00+07:00' },
  ],
  [
    'who left before midnight, not after it, did so the day before',
    { requestedCheckIn: '2024-05-01T14:00:00+07:00', requestedCheckOut: '2024-05-02T00:30:00+07:00' },
    { reason, checkIn: clock('14:00'), checkOut: clock('23:45') },
    { requestedCheckIn: '2024-05-01T14:00:00+07:00', requestedCheckOut: '2024-05-01T23:45:00+07:00' },
  ],
  [
    'who came before midnight, too, whenever they left',
    { requestedCheckIn: '2024-05-02T00:10:00+07:00', requestedCheckOut: '2024-05-02T06:00:00+07:00' },
    { reason, checkIn: clock('23:50'), checkOut: clock('06:10') },
    { requestedCheckIn: '2024-05-01T23:50:00+07:00', requestedCheckOut: '2024-05-02T06:10:00+07:00' },
  ],
  [
    'a new check-in lies before the check-out',
    { requestedCheckOut: '2024-05-02T02:00:00+07:00' },
    { reason, checkIn: clock('18:00'), checkOut: clock('02:00') },
    { requestedCheckIn: '2024-05-01T18:00:00+07:00', requestedCheckOut: '2024-05-02T02:00:00+07:00' },
  ],
  [
    'a mistyped check-in stays on its day',
    { requestedCheckIn: '2024-05-01T08:30:00+07:00', requestedCheckOut: '2024-05-01T17:00:00+07:00' },
    { reason, checkIn: clock('18:00'), checkOut: clock('17:00') },
    { requestedCheckIn: '2024-05-01T18:00:00+07:00', requestedCheckOut: '2024-05-01T17:00:00+07:00' },
  ],
  [
    'so does a mistyped check-out that nobody had asked for before',
    { requestedCheckIn: '2024-05-01T08:30:00+07:00' },
    { reason, checkIn: clock('08:30'), checkOut: clock('07:00') },
    { requestedCheckIn: '2024-05-01T08:30:00+07:00', requestedCheckOut: '2024-05-01T07:00:00+07:00' },
  ],
  ['without any day no time is sent', {}, { reason, checkOut: clock('06:05') }, {}],
])('%s', (_, item, entered, body) => expect(resubmissionOf(correction(item), entered).body).toEqual(body));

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
  expect(refusedFiles([{ name: 'a.jpeg' }, { name: 'b.HEIC' }, { name: 'png' }])).toMatch(/: b\.HEIC, png$/);
});
