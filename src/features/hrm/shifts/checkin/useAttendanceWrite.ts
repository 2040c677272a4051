import { useRef } from 'react';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { uploadSelfie, type AttendanceResult, type Shift } from '../shiftsApi';
import { useBypassMutation, useCheckInMutation, useCheckOutMutation } from '../useShiftsQueries';
import {
  type Attendance,
  type AttendanceTrace,
  findAttendance,
  isSameAttendance,
  resultFrom,
  traceOf,
} from './attendanceWrite';
import { unansweredAttendances } from './unansweredAttendances';

/** `attendance` is the one that was sent, perhaps some presses ago. */
export type AttendanceOutcome =
  | { kind: 'accepted'; attendance: AttendanceTrace; result: AttendanceResult }
  | { kind: 'refused' | 'notDone' | 'unknown'; error: unknown };

/** Of the screen that sends now, perhaps one that has been closed. */
let onItsWay: Promise<AttendanceOutcome | undefined> | undefined;

/** Sends check-ins, check-outs and exceptions; one whose answer gets lost counts when the fetched shifts show it. */
export function useAttendanceWrite(fetchShifts: () => Promise<Shift[]>) {
  const { mutateAsync: checkIn } = useCheckInMutation();
  const { mutateAsync: checkOut } = useCheckOutMutation();
  const { mutateAsync: bypass } = useBypassMutation();
  const fetched = useRef<Shift[]>([]);

  const { press } = useSureWrite({
    prepare: ({ checkin, bypass: exception }: Attendance) => uploadSelfie((checkin ?? exception).selfie!),
    // Whoever closes the screen during the upload has checked in all the same.
    goesOn: () => true,
    send: async (attendance, selfie: string): Promise<AttendanceResult> => {
      const { action, checkin, bypass: exception } = attendance;
      // Before it goes out: Android may close the app while it waits.
      await unansweredAttendances.add(traceOf(attendance));
      if (exception) {
        await bypass({ ...exception, selfie });
        return {};
      }
      const send = action.mode === 'check-out' ? checkOut : checkIn;
      return unwrapHrmDetail((await send({ ...checkin, selfie })).data) ?? {};
    },
    lookUp: async (attendance) => {
      fetched.current = [];
      fetched.current = await fetchShifts();
      return findAttendance(attendance, fetched.current);
    },
    isSame: isSameAttendance,
  });

  async function accept(attendance: AttendanceTrace, result: AttendanceResult): Promise<AttendanceOutcome> {
    await unansweredAttendances.clear();
    // Whether the person may take orders depends on it.
    void useAuthStore.getState().checkAuth();
    return { kind: 'accepted', attendance, result };
  }

  async function findUnanswered(shifts: readonly Shift[]): Promise<AttendanceOutcome | undefined> {
    const earlier = await unansweredAttendances.find(shifts);
    return earlier && accept(earlier, resultFrom(findAttendance(earlier, shifts)!, earlier));
  }

  async function read(outcome: WriteOutcome<Attendance, AttendanceResult, Shift>): Promise<AttendanceOutcome> {
    const attendance = traceOf(outcome.request);
    if (outcome.kind === 'done') return accept(attendance, outcome.answer);
    if ('found' in outcome) return accept(attendance, resultFrom(outcome.found, attendance));
    const { kind, error } = outcome;
    if (kind !== 'refused') return { kind, error };
    await unansweredAttendances.remove(attendance);
    // Perhaps it was refused because an earlier one has arrived after all.
    return (await findUnanswered(fetched.current)) ?? { kind, error };
  }

  return {
    /** Undefined when nothing was sent, or the session has ended meanwhile. */
    send: async (attendance: Attendance): Promise<AttendanceOutcome | undefined> => {
      const sending = press(attendance).then((outcome) => outcome && read(outcome));
      onItsWay = sending;
      try {
        return await sending;
      } finally {
        if (onItsWay === sending) onItsWay = undefined;
      }
    },
    /** What has become of the last ones without an answer; undefined when there are none, or none has arrived. */
    settle: async (): Promise<AttendanceOutcome | undefined> => {
      const last = await onItsWay;
      if (last?.kind === 'accepted') return last;
      if (!(await unansweredAttendances.any())) return undefined;
      try {
        return await findUnanswered(await fetchShifts());
      } catch (error) {
        return { kind: 'unknown', error };
      }
    },
  };
}
