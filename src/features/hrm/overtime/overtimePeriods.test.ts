/*
 * Checks the month arithmetic and labels of periods, and the figures that the overtime report
 * derives from quota rows.
 */
import type { OtQuota } from './overtimeApi';
import { currentPeriod, periodLabel, quotaPeriodLabels, shiftPeriod } from './overtimePeriods';
import { isNearLimit, overtimeReport } from './overtimeReport';

// Moving 2025-06 back by 18 months crosses two year ends, which shows that the year and month are
// carried together.
test.each([
  ['2025-01', -1, '2024-12'],
  ['2024-12', 1, '2025-01'],
  ['2025-06', -18, '2023-12'],
  ['2025-06', 0, '2025-06'],
])('%s moved by %p months is %s', (period, months, moved) => expect(shiftPeriod(period, months)).toBe(moved));

test('the current month begins at Vietnam’s midnight, and periods become texts', () => {
  // 16:30 UTC is 23:30 in Vietnam, still January; an hour later it is 00:30 on 1 February there.
  jest.useFakeTimers({ now: Date.parse('2026-01-31T16:30:00Z') });
  expect(currentPeriod()).toBe('2026-01');
  jest.setSystemTime(Date.parse('2026-01-31T17:30:00Z'));
  expect(currentPeriod()).toBe('2026-02');
  jest.useRealTimers();
  expect(['2025-06', ''].map(periodLabel)).toEqual(['Tháng 06/2025', 'Tháng này']);
  expect(quotaPeriodLabels('2025-06')).toEqual({ month: 'Tháng 6', year: 'Năm 2025' });
  expect(quotaPeriodLabels(undefined)).toEqual({ month: 'Tháng này', year: 'Năm nay' });
});

/**
 * Only the fields the report reads are filled, hence the cast. The id combines both numbers, so
 * rows with equal hours stay distinguishable.
 */
const row = (used: number, limit = 40, yearUsed = used, yearLimit = 200) =>
  ({
    employeeId: `${used} ${limit}`,
    month: { used, limit, available: 0 },
    year: { used: yearUsed, limit: yearLimit, available: 0 },
  }) as OtQuota;

test('the report ranks the most hours first, equal ones in the service’s order', () => {
  const rows = [row(10, 41), row(12.5), row(10, 42)];
  // Three yearly limits of 200 less 32.5 used hours leave 567.5.
  expect(overtimeReport(rows)).toMatchObject({
    ranking: [rows[1], rows[0], rows[2]],
    total: 32.5,
    average: '10.8',
    yearLeft: 567.5,
  });
  // Floating point would make this 0.30000000000000004.
  expect(overtimeReport([row(0.1), row(0.2)]).total).toBe(0.3);
});

// 179 of 200 is 89.5 and rounds up to 90. Overuse may pass 100 percent, but the hours left stop at
// 0.
test.each([
  [179, 200, 90, 21],
  [139, 200, 70, 61],
  [5, 0, 0, 0],
  [250, 200, 125, 0],
])('%p of %p hours of a year are %p percent', (used, limit, yearPercent, yearLeft) =>
  expect(overtimeReport([row(1, 40, used, limit)])).toMatchObject({ yearPercent, yearLeft }),
);

// 80 percent of 80 is 64, which already counts.
test('hours are near their limit from 80 percent on, and never without a limit', () =>
  expect([row(64, 80), row(63.9, 80), row(9, 0)].map(isNearLimit)).toEqual([true, false, false]));
