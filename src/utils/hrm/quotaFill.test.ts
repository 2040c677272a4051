/*
 * Pins the strict limits of the levels: exactly 75 percent is still safe and exactly 90 still a
 * warning, while 50 of 40 is capped at 100.
 */
import { quotaFill } from './quotaFill';

test.each([
  [30, 4, 40, 85, 'warning'],
  [36, 0, 40, 90, 'warning'],
  [37, 0, 40, 92.5, 'danger'],
  [30, 0, 40, 75, 'safe'],
  [50, 0, 40, 100, 'danger'],
  [5, 0, 0, 0, 'safe'],
])('%i used and %i pending of %i are %s percent', (used, pending, limit, share, level) =>
  expect(quotaFill({ used, pending, limit })).toEqual({ share, level }),
);
