/*
 * Checks that counting in months crosses a year's end both ways: January 2025 minus 1 is 2025 * 12
 * + 0 - 1 = 24299, which is year 2024, month 11 + 1.
 */
import { monthOf, monthRangeAfter } from './monthRanges';

test.each([
  [2025, 1, -1, '2024-12-01', '2024-12-31'],
  [2024, 12, 1, '2025-01-01', '2025-01-31'],
  [2024, 1, 1, '2024-02-01', '2024-02-29'],
  [2026, 2, 0, '2026-02-01', '2026-02-28'],
])('%i-%i plus %i months begins on %s', (year, month, months, from, to) =>
  expect(monthRangeAfter({ year, month }, months)).toEqual({ from, to }),
);

// "2025" has no month part, so the month is NaN and fails `month >= 1`.
test.each(['abc', '2025-13-01', '2025-00-01', '2025', ''])('a range from %j begins in no month', (from) =>
  expect(monthOf({ from, to: '' })).toBeNull(),
);
