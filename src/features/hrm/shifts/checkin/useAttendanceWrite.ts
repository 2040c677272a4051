import { useRef } from 'react';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { uploadSelfie, type AttendanceResult, type Shift } from '../shiftsApi';
import { useBypassMutation, useCheckInMutation, useCheckOutMutation } from '../useShiftsQueries';
import { findAttendance, resultFrom, type Attendance } from './attendanceWrite';

/** `attendance` is the one that was sent, perhaps some presses ago. */
export type AttendanceOutcome =
  | { kind: 'accepted'; attendance: Attendance; result: AttendanceResult }
  | { kind: 'refused' | 'notDone' | 'unknown'; error: unknown };

/** Sends check-ins, check-outs and exceptions; one whose answer gets lost counts when the fetched shifts show it. */
export function useAttendanceWrite(fetchShifts: () => Promise<Shift[]>) {
  const { mutateAsync: checkIn } = useCheckInMutation();
  const { mutateAsync: checkOut } = useCheckOutMutation();
  const { mutateAsync: bypass } = useBypassMutation();
  /** The last one without an answer: the service may still take it, later than anybody looked. */
  const unanswered = useRef<Attendance>(undefined);
  const isUnsettled = useRef(false);
  const fetched = useRef<Shift[]>([]);

  const write = useSureWrite({
    // By itself: who leaves during the upload has sent nothing.
    prepare: (attendance: Attendance) => uploadSelfie((attendance.checkin ?? attendance.bypass).selfie!),
    send: async ({ action, checkin, bypass: exception }, selfie: string): Promise<AttendanceResult> => {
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
  });

  function accept(attendance: Attendance, result: AttendanceResult): AttendanceOutcome {
    unanswered.current = undefined;
    // Whether the person may take orders depends on it.
    void useAuthStore.getState().checkAuth();
    return { kind: 'accepted', attendance, result };
  }

  function read(outcome: WriteOutcome<Attendance, AttendanceResult, Shift>): AttendanceOutcome {
    const { kind, request: attendance } = outcome;
    isUnsettled.current = kind === 'unknown';
    if (kind === 'done') return accept(attendance, outcome.answer);
    if (kind === 'found') return accept(attendance, resultFrom(outcome.found, attendance));
    if (kind !== 'refused') {
      unanswered.current = attendance;
      return { kind, error: outcome.error };
    }
    const earlier = unanswered.current;
    const late = earlier && findAttendance(earlier, fetched.current);
    return late ? accept(earlier, resultFrom(late, earlier)) : { kind, error: outcome.error };
  }

  return {
    /** Undefined when nothing was sent: another is under way, or the person has left. */
    send: async (attendance: Attendance): Promise<AttendanceOutcome | undefined> => {
      const outcome = await write.pressThrough(attendance);
      return outcome && read(outcome);
    },
    /** What has become of the last one, if nobody knows; undefined when all is known. */
    settle: async (): Promise<AttendanceOutcome | undefined> => {
      const outcome = isUnsettled.current && unanswered.current && (await write.press(unanswered.current));
      return outcome ? read(outcome) : undefined;
    },
  };
}
