import { queryClient } from '@/services/query/queryClient';
import { resolveActivePart } from '../checkinWindow';
import { CHECK_IN_STATES } from '../shiftLabels';
import type { AttendanceKind, AttendanceResult, Shift } from '../shiftsApi';
import { shiftsKeys } from '../shiftsKeys';
import { asAttended } from './asAttended';
import type { SentAction } from './checkinPhases';

type Sent = Pick<SentAction, 'mode' | 'partIndex'> & { isException?: boolean };

/** Returns the shift as the service will send it after this attendance; unchanged if the service already has. */
export function attended(
  shift: Shift,
  { mode, partIndex, isException }: Sent,
  result: AttendanceResult,
  at: string,
): Shift {
  const flags = { ...shift.flags, ...result.flags };
  const waits = isException || shift.state === 'bypass_pending';
  const known = asAttended(shift, Date.parse(at)).state;
  if (mode === 'check-in') {
    if (!CHECK_IN_STATES.includes(known)) return shift;
    const state = waits ? 'bypass_pending' : 'in_progress';
    return { ...shift, flags, state, [partIndex === 2 ? 'actualCheckInP2' : 'actualCheckIn']: at };
  }
  if (known !== 'in_progress') return shift;
  const state = waits ? 'bypass_pending' : partIndex === 1 ? 'on_break' : 'completed';
  return { ...shift, flags, state, actualCheckOut: at, ...(partIndex === 1 && { actualCheckOutP1: at }) };
}

/** Puts an accepted attendance into the cached shifts, so that other screens show it before they are refetched. */
function show(shiftId: string, change: (shift: Shift, at: string) => Shift): void {
  const filter = { queryKey: shiftsKeys.mine };
  const at = new Date().toISOString();
  queryClient.setQueriesData<Shift[]>(filter, (shifts) =>
    shifts?.map((shift) => (shift?.id === shiftId ? change(shift, at) : shift)),
  );
  // The change is only a prediction: marks the shifts as outdated, so that the next screen refetches them.
  void queryClient.invalidateQueries({ ...filter, refetchType: 'none' });
}

export const showAttendance = (action: SentAction, result: AttendanceResult): void =>
  show(action.shiftId, (shift, at) => attended(shift, action, result, at));

/** A bypass counts at once, and then waits for the manager. */
export const showException = (shiftId: string, mode: AttendanceKind): void =>
  show(shiftId, (shift, at) => {
    const partIndex = resolveActivePart(asAttended(shift, Date.parse(at))).index;
    return attended(shift, { mode, partIndex, isException: true }, {}, at);
  });
