/*
 * Checks how numbers are read from texts, how a progress bar gets its range, and which labels
 * codes receive.
 */
import {
  barOf,
  callerBcLabel,
  cardNumber,
  cardRelatedLabel,
  detailNumber,
  relatedEntityLabel,
} from './violationReading';

// In the second row a card turns only the first comma into a point: "1,234,5" becomes "1.234,5",
// which reads as 1.234. The detail stops at the first comma and reads 1.
test.each([
  ['12,5 giờ', 12.5, 12],
  ['1,234,5', 1.234, 1],
  ['khoảng -3.5 giờ', -3.5, -3.5],
  ['không rõ', undefined, undefined],
  ['', undefined, undefined],
  [null, undefined, undefined],
])('the number read from %j on a card and in the detail', (text, onCard, inDetail) => {
  expect(cardNumber(text)).toBe(onCard);
  expect(detailNumber(text)).toBe(inDetail);
});

test('a bar is full once the value reaches its limit, and there is none without a limit', () => {
  // The maximum grows with the value, so 12.5 against a limit of 10 fills the bar without
  // overflowing it.
  expect(barOf(12.5, 10)).toEqual({ value: 12.5, max: 12.5 });
  expect(barOf(5, 10)).toEqual({ value: 5, max: 10 });
  for (const limit of [0, -1, undefined]) expect(barOf(5, limit)).toBeUndefined();
  expect(barOf(undefined, 10)).toBeUndefined();
});

test('unknown codes get a readable label or none', () => {
  // "_" turns into a space and is trimmed to nothing, hence no label.
  expect([relatedEntityLabel('payroll_run'), relatedEntityLabel('_'), relatedEntityLabel('')]).toEqual([
    'Payroll run',
    undefined,
    undefined,
  ]);
  expect(cardRelatedLabel('payroll_run')).toBeUndefined();
  expect([callerBcLabel('abc'), callerBcLabel('tc'), callerBcLabel(null)]).toEqual(['ABC', 'Chấm công', undefined]);
});
