/*
 * Checks the pure functions for pay labels and payslips with small literal inputs, without
 * rendering or requests. The cases concentrate on the edges: zero, missing fields, duplicates and
 * codes without an entry.
 */
import type { AdjustmentEntry, Payslip } from './payApi';
import { deltaColor, formatDelta, leaveLabel } from './payLabels';
import { adjustmentsOf, gradeName, overtimeTotal } from './payslipRules';

// The last case uses a name that plain objects inherit, so it fails if a unit lookup ever returns
// an inherited member instead of undefined.
test.each([
  [200_000, 'VND', '+200.000 ₫'],
  [-2500, 'VND', '-2.500 ₫'],
  [0, 'VND', '0 ₫'],
  [12.5, 'percent', '+12.5%'],
  [0, 'h', '0 giờ'],
  [-1.5, 'day', '-1.5 ngày'],
  [3, 'ca', '+3 ca'],
  [1, 'constructor', '+1 constructor'],
])('a change of %p %s reads %s', (value, unit, text) => expect(formatDelta(value, unit)).toBe(text));

test('a change of 0 has the normal text colour', () =>
  expect([1, 0, -1].map(deltaColor)).toEqual(['success-strong', 'on-surface', 'error-strong']));

test('an adjustment that is in both lists of a payslip is shown once', () => {
  // The casts allow entries with nothing but an id, which is all that adjustmentsOf reads from
  // them.
  const [a, b, c] = ['a', 'b', 'c'].map((id) => ({ id }) as AdjustmentEntry) as [AdjustmentEntry, ...AdjustmentEntry[]];
  const payslip = { details: { adjustmentEntries: [a, b] }, adjustmentEntriesFromPriorPeriods: [c, a] } as Payslip;
  expect(adjustmentsOf(payslip).map(({ id }) => id)).toEqual(['a', 'b', 'c']);
  expect(adjustmentsOf({ periodId: '1' })).toEqual([]);
});

test('a payslip adds up its overtime, and names the salary grade and the types of leave', () => {
  const line = (hours: number) => ({ dayType: 'weekday' as const, hours, multiplier: 1.5 });
  // In floating point 0.1 + 0.2 is 0.30000000000000004, so this exact comparison holds only
  // because the total is rounded.
  expect(overtimeTotal({ otHours: [line(0.1), line(0.2)] })).toBe(0.3);
  expect(overtimeTotal({})).toBe(0);
  expect(
    [{ code: 'B2' }, { name: 'Phục vụ' }, { code: 'B2', name: 'Phục vụ' }, {}].map((salaryGrade) =>
      gradeName({ salaryGrade }),
    ),
  ).toEqual(['B2', 'Phục vụ', 'Phục vụ (B2)', undefined]);
  expect(['SL', 'sl', 'phep-nam', ''].map(leaveLabel)).toEqual(['Nghỉ ốm', 'Nghỉ phép', 'Phép năm', 'Nghỉ phép']);
});
