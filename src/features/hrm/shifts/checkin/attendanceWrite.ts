import type { AttendanceKind, AttendanceResult, BypassInput, CheckinInput, Shift, ShiftFlag } from '../shiftsApi';
import type { SentAction } from './checkinPhases';

/** What one press sends. `before`: the shifts as the app knew them at that moment. */
export type Attendance = { before: readonly Shift[] } & (
  | { action: SentAction; checkin: CheckinInput; bypass?: undefined; shiftId?: undefined }
  | {
      bypass: BypassInput;
      /** The shift that the bypass is for, if the app knows it. */
      shiftId?: string;
      action?: undefined;
      checkin?: undefined;
    }
);

/** What is stored to find out later whether an attendance has counted; the proofs are left out. */
export type AttendanceTrace = {
  before: readonly Shift[];
  action?: SentAction;
  bypass?: Pick<BypassInput, 'kind'>;
  shiftId?: string;
};

export const traceOf = ({ before, action, bypass, shiftId }: Attendance): AttendanceTrace => ({
  before,
  action,
  bypass: bypass && { kind: bypass.kind },
  shiftId,
});

/** Identifies an attendance: which shift, and whether it is a check-in or a check-out. */
const subjectOf = ({ action, bypass, shiftId }: AttendanceTrace) =>
  action
    ? { shiftId: action.shiftId, kind: action.mode, part: action.partIndex }
    : { shiftId, kind: bypass!.kind, isException: true };

export const isSameAttendance = (one: AttendanceTrace, other: AttendanceTrace): boolean =>
  JSON.stringify(subjectOf(one)) === JSON.stringify(subjectOf(other));

const TIMES = {
  'check-in': ['actualCheckIn', 'actualCheckInP2'],
  'check-out': ['actualCheckOutP1', 'actualCheckOut'],
} as const satisfies Record<AttendanceKind, readonly (keyof Shift)[]>;

/** Returns the shift that shows that an attendance without an answer has counted. Changes of others don't matter. */
export function findAttendance(attendance: AttendanceTrace, shifts: readonly Shift[]): Shift | undefined {
  const { before, bypass } = attendance;
  const { shiftId, kind } = subjectOf(attendance);
  return shifts.find((shift) => {
    if (shiftId && shift.id !== shiftId) return false;
    // Without a known shift only one with a bypass counts: the times of others may have been corrected.
    if (!shiftId && shift.state !== 'bypass_pending' && !shift.flags?.bypass) return false;
    const known = before.find(({ id }) => id === shift.id);
    if (bypass && shift.state === 'bypass_pending' && known?.state !== 'bypass_pending') return true;
    return TIMES[kind].some((time) => !!shift[time] && shift[time] !== known?.[time]);
  });
}

/** Rebuilds the lost answer from the shift. Flags that the shift had before don't belong to this attendance. */
export function resultFrom(shift: Shift, { before, action }: AttendanceTrace): AttendanceResult {
  const known = before.find(({ id }) => id === shift.id)?.flags;
  const flags = Object.entries(shift.flags ?? {}).filter(([flag, isSet]) => isSet && !known?.[flag as ShiftFlag]);
  return { flags: Object.fromEntries(flags), layers: shift.attendanceLayers, partIndex: action?.partIndex };
}
