/*
 * Checks the arithmetic of running overtime at its limits. Times are counted from one fixed start
 * and passed in as `now`, so no clock has to be faked.
 */
import type { OtQuota } from './overtimeApi';
import { clockOf, dayLimitsOf, elapsedSecondsOf, mayForceEnd, phaseOf, runningTotals } from './runningOvertime';

const HOUR = 3600;
const start = '2026-05-02T18:00:00+07:00';
const after = (seconds: number) => Date.parse(start) + seconds * 1000;

// The warning begins at 0.875 of the limit: 3.5 of 4 hours, 5.25 of 6.
test.each([
  [3.5 * HOUR - 1, 4, 'normal'],
  [3.5 * HOUR, 4, 'warning'],
  // Shown as 4.0 hours.
  [4 * HOUR - 1, 4, 'warning'],
  [4 * HOUR, 4, 'overrun'],
  [5.25 * HOUR, 6, 'warning'],
  [null, 4, 'normal'],
] as const)('after %p seconds of at most %p hours the phase is %s', (seconds, limit, phase) =>
  expect(phaseOf(seconds, limit)).toBe(phase),
);

test('running time counts whole seconds, and is 0 on a phone whose clock is behind', () => {
  expect(elapsedSecondsOf(start, after(59.9))).toBe(59);
  expect(elapsedSecondsOf(start, after(-5))).toBe(0);
  expect([undefined, null, '', 'hôm qua'].map((text) => elapsedSecondsOf(text, after(0)))).toEqual(Array(4).fill(null));
  expect([0, 3909, 100 * HOUR + 5].map(clockOf)).toEqual(['00:00:00', '01:05:09', '100:00:05']);
});

test('a manager may end an employee’s overtime only after more than twelve hours', () =>
  expect([null, 12 * HOUR, 12 * HOUR + 1].map(mayForceEnd)).toEqual([false, false, true]));

// After 5 hours, "a" is below its warning at 5.25. The limit 0 of "b" is dropped and "c" has none,
// so both get the default 4 and are over. "d" adds no time, which leaves 3 × 5 hours.
test('the totals skip a start that can’t be read, and compare each employee with their own limit', () => {
  const quota = (employeeId: string, limit: number) => ({ employeeId, today: { limit } }) as OtQuota;
  const limits = dayLimitsOf([quota('a', 6), quota('b', 0)]);
  const running = ['a', 'b', 'c'].map((employeeId) => ({ employeeId, actualStart: start }));
  expect(runningTotals([...running, { employeeId: 'd', actualStart: null }], limits, after(5 * HOUR))).toEqual({
    seconds: 15 * HOUR,
    overrun: 2,
  });
});
