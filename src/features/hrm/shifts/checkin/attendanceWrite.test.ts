/*
 * Checks how `findAttendance` tells from newly fetched shifts whether an attendance without an
 * answer has counted. Casts let the fixtures hold only some of the fields, so a further field that
 * the function comes to read must be added here too.
 */
import type { Shift } from '../shiftsApi';
import { findAttendance, type Attendance } from './attendanceWrite';

const shift = (id: string, more: Partial<Shift> = {}) => ({ id, state: 'in_progress', ...more }) as Shift;
const left = { state: 'completed', actualCheckOut: '2026-03-10T15:00:00Z' } as const;
const yesterday = shift('hôm qua', { state: 'missing_checkout' });
const today = shift('hôm nay');
const before = [yesterday, today];

test.each<[string, Shift[], string | undefined]>([
  ['has counted if its shift now has a check-out', [yesterday, { ...today, ...left }], 'hôm nay'],
  ['hasn’t counted if only yesterday’s shift was corrected', [{ ...yesterday, ...left }, today], undefined],
  ['hasn’t counted if no shift has changed', before, undefined],
])('after a lost answer, a check-out %s', (_, shifts, found) => {
  // The same result is expected for both forms: a normal check-out carries its shift's id in
  // `action`, a bypass carries it beside `bypass`.
  const checkOut = { action: { shiftId: 'hôm nay', mode: 'check-out' } };
  const exception = { shiftId: 'hôm nay', bypass: { kind: 'check-out' } };
  for (const sent of [checkOut, exception])
    expect(findAttendance({ before, ...sent } as unknown as Attendance, shifts)?.id).toBe(found);
});

test('the first part’s check-in isn’t taken for a lost check-in to the second part of a split shift', () => {
  // The morning check-in is already in `before`, so it is no news later; only a new
  // `actualCheckInP2` proves the second one.
  const morning = { actualCheckIn: '2026-03-10T03:00:00Z', actualCheckOutP1: '2026-03-10T07:00:00Z' };
  const onBreak = shift('ca gãy', { state: 'on_break', ...morning });
  const sent = { before: [onBreak], action: { shiftId: 'ca gãy', mode: 'check-in', partIndex: 2 } };
  const find = (now: Shift) => findAttendance(sent as unknown as Attendance, [now])?.id;
  expect(find({ ...onBreak })).toBeUndefined();
  expect(find({ ...onBreak, state: 'in_progress', actualCheckInP2: '2026-03-10T10:00:00Z' })).toBe('ca gãy');
});

test.each<[string, Partial<Shift>, string | undefined]>([
  ['doesn’t belong to a shift that was only corrected', left, undefined],
  ['belongs to the shift that now waits for the manager', { ...left, state: 'bypass_pending' }, 'hôm qua'],
  [
    'belongs to the shift whose bypass the manager has already approved',
    { ...left, flags: { bypass: true } },
    'hôm qua',
  ],
])('after a lost answer, a bypass for an unknown shift %s', (_, more, found) => {
  // Without a `shiftId`, a new check-out time isn't enough: the shift must also wait for the
  // manager or carry the bypass flag.
  const sent = { before, bypass: { kind: 'check-out' } } as unknown as Attendance;
  expect(findAttendance(sent, [{ ...yesterday, ...more }, today])?.id).toBe(found);
});
