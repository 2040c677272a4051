import { parseInstant } from '@/utils/vietnamTime';
import type { Shift } from '../shiftsApi';

/** Whoever waits for the manager's word on how they came is at work all the same, and may leave. */
export function asAttended(shift: Shift): Shift {
  const { state, actualCheckIn, actualCheckInP2, actualCheckOut } = shift;
  const came = actualCheckInP2 ?? actualCheckIn;
  const isAtWork = !!came && !(actualCheckOut && parseInstant(actualCheckOut) >= parseInstant(came));
  return state === 'bypass_pending' && isAtWork ? { ...shift, state: 'in_progress' } : shift;
}
