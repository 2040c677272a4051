import { parseInstant } from '@/utils/vietnamTime';
import { classifyCheckinWindow } from '../checkinWindow';
import type { Shift } from '../shiftsApi';

type Times = Pick<Shift, 'actualCheckIn' | 'actualCheckInP2' | 'actualCheckOut'>;

/** Compares the times: in the break and second part of a split shift, `actualCheckOut` is that of the first part. */
export function isAtWork({ actualCheckIn, actualCheckInP2, actualCheckOut }: Times): boolean {
  const came = actualCheckInP2 ?? actualCheckIn;
  return !!came && !(actualCheckOut && parseInstant(actualCheckOut) >= parseInstant(came));
}

/**
 * Returns a shift whose bypass waits for the manager ("bypass_pending") with the state that its times show. So the
 * person can check out, or check in to the second part of a split shift until that part is over.
 */
export function asAttended(shift: Shift, now: number): Shift {
  if (shift.state !== 'bypass_pending') return shift;
  if (isAtWork(shift)) return { ...shift, state: 'in_progress' };
  if (!shift.actualCheckIn || shift.actualCheckInP2) return shift;
  const onBreak: Shift = { ...shift, state: 'on_break' };
  const { part, endMs } = classifyCheckinWindow(onBreak, now);
  return part.index === 2 && now <= (endMs ?? Infinity) ? onBreak : shift;
}
