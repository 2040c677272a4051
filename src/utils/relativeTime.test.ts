/*
 * Pins the wording and rounding of elapsed times against a frozen clock, and what unreadable input
 * yields.
 */
import { timeAgo, timeLeft } from './relativeTime';

/**
 * The row that expects "09:00 04/03/2026" also needs the tests to run in a +07:00 time zone, since
 * `timeAgo` formats in local time.
 */
const now = Date.parse('2026-03-05T10:00:00+07:00');
beforeAll(() => jest.useFakeTimers({ now }));
afterAll(() => jest.useRealTimers());

const hour = 3600;
test.each([
  [0, undefined, '0 giây trước'],
  [59.9, undefined, '59 giây trước'],
  [60, undefined, '60 giây trước'],
  [119, undefined, '1 phút trước'],
  [hour, undefined, '60 phút trước'],
  [24 * hour, 86_400, '24 giờ trước'],
  [25 * hour, undefined, '1 ngày trước'],
  [25 * hour, 86_400, '09:00 04/03/2026'],
  [800 * 24 * hour, undefined, '2 năm trước'],
  [-hour, 86_400, 'vừa xong'],
])('%s seconds ago with the limit %s is written "%s"', (seconds, limitBy, text) =>
  expect(timeAgo({ dateTime: new Date(now - seconds * 1000).toISOString(), limitBy })).toBe(text),
);

// 1441 exceeds the default limit of 1440 and gives 0; a future instant stays negative.
test.each([
  [0, 0],
  [1.5, 1],
  [1440, 1440],
  [1441, 0],
  [-5, -5],
])('%s minutes ago count as %s', (minutes, left) => expect(timeLeft({ dateTime: now - minutes * 60_000 })).toBe(left));

test('an unreadable instant shows no "NaN"', () => {
  expect(timeLeft({ dateTime: 'soon' })).toBe(0);
  expect(timeAgo({ dateTime: 'soon' })).toBe('');
});
