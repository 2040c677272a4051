import { parseInstant } from '@/utils/vietnamTime';
import { classifyCheckinWindow } from '../checkinWindow';
import type { Shift } from '../shiftsApi';

type Times = Pick<Shift, 'actualCheckIn' | 'actualCheckInP2' | 'actualCheckOut'>;

/** On the break of a split shift, and in its second part, the last check-out is that of the first. */
export function isAtWork({ actualCheckIn, actualCheckInP2, actualCheckOut }: Times): boolean {
  const came = actualCheckInP2 ?? actualCheckIn;
  return !!came && !(actualCheckOut && parseInstant(actualCheckOut) >= parseInstant(came));
}

/**
 * Whoever waits for the manager's word on how they came is at work all the same: they may leave, and come back for the
 * second part of a split shift until it is over.
 */
export function asAttended(shift: Shift, now: number): Shift {
  if (shift.state !== 'bypass_pending') return shift;
  if (isAtWork(shift)) return { ...shift, state: 'in_progress' };
  if (!shift.actualCheckIn || shift.actualCheckInP2) return shift;
  const onBreak: Shift = { ...shift, state: 'on_break' };
  const { part, endMs } = classifyCheckinWindow(onBreak, now);
  return part.index === 2 && now <= (endMs ?? Infinity) ? onBreak : shift;
}
