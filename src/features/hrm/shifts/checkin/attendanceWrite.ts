import type { AttendanceKind, AttendanceResult, BypassInput, CheckinInput, Shift, ShiftFlag } from '../shiftsApi';
import type { SentAction } from './checkinPhases';

/** What one press sends; `before` are the shifts as they were known then. */
export type Attendance = { before: readonly Shift[] } & (
  | { action: SentAction; checkin: CheckinInput; bypass?: undefined; shiftId?: undefined }
  | {
      bypass: BypassInput;
      /** The shift that it is about, where there is one. */
      shiftId?: string;
      action?: undefined;
      checkin?: undefined;
    }
);

/** What tells later whether an attendance has counted; its proofs aren't kept. */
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

/** Which shift, and whether it begins or ends. */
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

/** The shift, if it shows that an attendance whose answer got lost has counted: what changed others doesn't matter. */
export function findAttendance(attendance: AttendanceTrace, shifts: readonly Shift[]): Shift | undefined {
  const { before, bypass } = attendance;
  const { shiftId, kind } = subjectOf(attendance);
  return shifts.find((shift) => {
    if (shiftId && shift.id !== shiftId) return false;
    // Where the app knew no shift for an exception, the corrections of others must not pass for it.
    if (!shiftId && shift.state !== 'bypass_pending' && !shift.flags?.bypass) return false;
    const known = before.find(({ id }) => id === shift.id);
    if (bypass && shift.state === 'bypass_pending' && known?.state !== 'bypass_pending') return true;
    return TIMES[kind].some((time) => !!shift[time] && shift[time] !== known?.[time]);
  });
}

/** What the service would have answered, as far as the shift tells; flags that it had before belong to something else. */
export function resultFrom(shift: Shift, { before, action }: AttendanceTrace): AttendanceResult {
  const known = before.find(({ id }) => id === shift.id)?.flags;
  const flags = Object.entries(shift.flags ?? {}).filter(([flag, isSet]) => isSet && !known?.[flag as ShiftFlag]);
  return { flags: Object.fromEntries(flags), layers: shift.attendanceLayers, partIndex: action?.partIndex };
}
