import type { AttendanceKind, AttendanceResult, BypassInput, CheckinInput, Shift, ShiftFlag } from '../shiftsApi';
import type { SentAction } from './checkinPhases';

/** What one press sends; `before` are the shifts as they were known then. */
export type Attendance = { before: readonly Shift[] } & (
  | { action: SentAction; checkin: CheckinInput; bypass?: undefined }
  | { bypass: BypassInput; action?: undefined; checkin?: undefined }
);

const TIMES = {
  'check-in': ['actualCheckIn', 'actualCheckInP2'],
  'check-out': ['actualCheckOutP1', 'actualCheckOut'],
} as const satisfies Record<AttendanceKind, readonly (keyof Shift)[]>;

/** The shift that shows that an attendance whose answer got lost has counted. */
export function findAttendance({ before, action, bypass }: Attendance, shifts: readonly Shift[]): Shift | undefined {
  const kind = action?.mode ?? bypass!.kind;
  return shifts.find((shift) => {
    const known = before.find(({ id }) => id === shift.id);
    if (bypass && shift.state === 'bypass_pending') return known?.state !== 'bypass_pending';
    return TIMES[kind].some((time) => !!shift[time] && shift[time] !== known?.[time]);
  });
}

/** What the service would have answered, as far as the shift tells; flags that it had before belong to something else. */
export function resultFrom(shift: Shift, { before, action }: Attendance): AttendanceResult {
  const known = before.find(({ id }) => id === shift.id)?.flags;
  const flags = Object.entries(shift.flags ?? {}).filter(([flag, isSet]) => isSet && !known?.[flag as ShiftFlag]);
  return { flags: Object.fromEntries(flags), layers: shift.attendanceLayers, partIndex: action?.partIndex };
}
