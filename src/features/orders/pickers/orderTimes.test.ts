/*
 * Checks the lead time, its rounding and the exception for an order's current time.
 */
import { earliestOrderTime } from './orderTimes';

const at = (time: string) => new Date(`2026-10-05T${time}+07:00`);

// 10:02:30 becomes 10:32:30, then 10:35:30: only minutes are rounded. 10:26 gives 10:56 and rolls
// over to 11:00.
test.each([
  ['10:02:30', undefined, '10:35:30'],
  ['10:03:00', undefined, '10:35:00'],
  ['10:05:00', undefined, '10:35:00'],
  ['10:26:00', undefined, '11:00:00'],
  ['10:02:00', '09:12:00', '09:12:00'],
  ['10:02:00', '18:00:00', '10:35:00'],
])('at %s, with an order for %s, the earliest time is %s', (now, current, earliest) =>
  expect(earliestOrderTime(at(now), current ? at(current) : undefined)).toEqual(at(earliest)),
);
