import { queryClient } from '@/services/query/queryClient';
import { CHECK_IN_STATES } from '../shiftLabels';
import type { AttendanceResult, Shift } from '../shiftsApi';
import { shiftsKeys } from '../shiftsKeys';
import type { SentAction } from './checkinPhases';

/** The shift as it will come from the service; as it is, once it has come. */
export function attended(shift: Shift, { mode, partIndex }: SentAction, result: AttendanceResult, at: string): Shift {
  const flags = { ...shift.flags, ...result.flags };
  if (mode === 'check-in') {
    if (!CHECK_IN_STATES.includes(shift.state)) return shift;
    return { ...shift, flags, state: 'in_progress', [partIndex === 2 ? 'actualCheckInP2' : 'actualCheckIn']: at };
  }
  if (shift.state === 'bypass_pending') return { ...shift, flags, actualCheckOut: at };
  if (shift.state !== 'in_progress') return shift;
  return partIndex === 1
    ? { ...shift, flags, state: 'on_break', actualCheckOutP1: at, actualCheckOut: at }
    : { ...shift, flags, state: 'completed', actualCheckOut: at };
}

/** Puts an accepted attendance into the shifts that other screens show, until the service has told them anew. */
export function showAttendance(action: SentAction, result: AttendanceResult): void {
  const filter = { queryKey: shiftsKeys.mine };
  const at = new Date().toISOString();
  queryClient.setQueriesData<Shift[]>(filter, (shifts) =>
    shifts?.map((shift) => (shift?.id === action.shiftId ? attended(shift, action, result, at) : shift)),
  );
  // What was only reckoned here is as old as before.
  void queryClient.invalidateQueries({ ...filter, refetchType: 'none' });
}
