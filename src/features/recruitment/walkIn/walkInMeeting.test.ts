/*
 * Checks how a walk-in meeting gets its start, how that start is kept within the permitted window,
 * and how the place is trimmed and cut. A fixed opening time keeps the results independent of the
 * clock.
 */
import { cutPlace, startOf, toCreateInterviewBody, withinStartWindow } from './walkInMeeting';

const openedMs = Date.parse('2026-10-05T08:00:12.345Z');

test('a meeting counts as just ended until its start is edited, and an empty place is not sent', () => {
  const meeting = { openedMs, duration: 30, place: '  Velm Nguyễn Huệ ' };
  expect(toCreateInterviewBody(meeting)).toEqual({
    startAt: '2026-10-05T07:30:12.345Z',
    durationMinutes: 30,
    format: 'store',
    location: 'Velm Nguyễn Huệ',
    participantEmployeeIds: [],
    walkIn: true,
  });
  expect(startOf({ openedMs, duration: 90 })).toBe('2026-10-05T06:30:12.345Z');
  expect(startOf({ openedMs, duration: 90, editedStart: '2026-10-04T01:00:00.000Z' })).toBe('2026-10-04T01:00:00.000Z');
  expect(toCreateInterviewBody({ ...meeting, place: '  ' })).not.toHaveProperty('location');
  expect(cutPlace('x'.repeat(600))).toHaveLength(500);
});

// The window reaches back 167 hours, or 6 days and 23 hours, from the opening time. The three rows
// are too late, too early and within it; the last stays unchanged.
test.each([
  ['2026-10-05T09:00:00.000Z', '2026-10-05T08:00:12.345Z'],
  ['2026-09-28T08:00:00.000Z', '2026-09-28T09:00:12.345Z'],
  ['2026-10-01T08:00:00.000Z', '2026-10-01T08:00:00.000Z'],
])('a picked start of %s becomes %s', (picked, start) => {
  expect(withinStartWindow(picked, openedMs)).toBe(start);
});
