/*
 * Checks the edges of what people read and type in a task: range labels and bounds, measurements,
 * cancel reasons and times. The tables pair each input with its expected text or value, and the
 * schemas are checked down to the message shown.
 */
import { formatAcceptableRange, isWithinAcceptableRange } from './acceptableRange';
import { formatKeyMoment, formatVnShortDate, formatVnTime } from './keyMoments';
import { cancelTaskSchema, measurementOutcomeSchema } from './taskForms';
import type { VaskAcceptableRange } from './taskRecords';

// The last two columns are values that must lie inside and outside the range.
test.each<[VaskAcceptableRange | null, string, number[], number[]]>([
  [{ min: 2, max: 8, unit: '°C' }, 'Vùng đạt: 2–8 °C', [2, 8], [1.9, 8.01]],
  [{ min: 0 }, 'Vùng đạt: từ 0', [0, 99], [-0.5]],
  [{ min: null, max: 5, unit: 'kg' }, 'Vùng đạt: tới 5 kg', [-9, 5], [5.1]],
  [{ unit: 'kg' }, '', [-9, 99], []],
  [null, '', [0], []],
])('the range %j is shown as "%s" and includes its bounds', (range, text, inside, outside) => {
  expect(formatAcceptableRange(range)).toBe(text);
  expect(inside.map((value) => isWithinAcceptableRange(value, range))).not.toContain(false);
  // An empty list passes, as for ranges that refuse nothing.
  expect(outside.map((value) => isWithinAcceptableRange(value, range))).not.toContain(true);
});

// A decimal comma is refused, not read as a point, and 1e999 is refused because it overflows to
// Infinity.
test.each([
  [' 12.5 ', 12.5],
  ['-3', -3],
  ['12,5', undefined],
  ['  ', undefined],
  ['1e999', undefined],
])('"%s" is read as the measurement %s', (measuredValue, value) => {
  // `safeParse` returns either data or an error, so one body covers good and bad input.
  const { data, error } = measurementOutcomeSchema.safeParse({ measuredValue });
  expect(data?.measuredValue).toBe(value);
  expect(error?.issues[0]?.message).toBe(value === undefined ? 'Nhập một số' : undefined);
});

test('a reason is required, trimmed and limited to 500 characters', () => {
  const read = (reason: string) => cancelTaskSchema.safeParse({ reason });
  expect(read(' hỏng ').data).toEqual({ reason: 'hỏng' });
  // Blanks are trimmed before the check, so they count as no reason.
  expect(read('  ').error?.issues[0]?.message).toBe('Lý do huỷ là bắt buộc');
  expect(read('x'.repeat(501)).error?.issues[0]?.message).toBe('Lý do huỷ tối đa 500 ký tự');
});

test('a time in a task’s details has its date only on another day, and a missing time is a dash', () => {
  // 23:30 UTC is 06:30 on 14 March in Vietnam, so the 13th counts as another day.
  const at = '2026-03-13T23:30:00Z';
  expect([formatKeyMoment(at), formatKeyMoment(at, '2026-03-13'), formatKeyMoment(at, '2026-03-14')]).toEqual([
    '06:30',
    '06:30 14/03',
    '06:30',
  ]);
  expect([formatVnTime(null), formatVnShortDate(''), formatKeyMoment(undefined, '2026-03-14')]).toEqual([
    '—',
    '—',
    '—',
  ]);
  expect(formatVnShortDate(at)).toBe('14/03');
});
