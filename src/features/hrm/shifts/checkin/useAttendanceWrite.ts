import { useRef } from 'react';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { useSureWrite } from '@/services/query/useSureWrite';
import { goneWithPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { uploadSelfie, type AttendanceResult, type Shift } from '../shiftsApi';
import { useBypassMutation, useCheckInMutation, useCheckOutMutation } from '../useShiftsQueries';
import { findAttendance, isSameAttendance, resultFrom, type Attendance } from './attendanceWrite';

/** `attendance` is the one that was sent, perhaps some presses ago. */
export type AttendanceOutcome =
  | { kind: 'accepted'; attendance: Attendance; result: AttendanceResult }
  | { kind: 'refused' | 'notDone' | 'unknown'; error: unknown };

const LATEST_ARRIVAL = 15 * 60_000;

/**
 * The last one without an answer. The service may take it later than anybody looked; and whoever closes the screen and
 * opens it again must not end the shift that it has begun.
 */
let unanswered: { attendance: Attendance; until: number } | undefined;
goneWithPerson(() => (unanswered = undefined));

const unansweredNow = () => (unanswered && Date.now() < unanswered.until ? unanswered.attendance : undefined);

/** Sends check-ins, check-outs and exceptions; one whose answer gets lost counts when the fetched shifts show it. */
export function useAttendanceWrite(fetchShifts: () => Promise<Shift[]>) {
  const { mutateAsync: checkIn } = useCheckInMutation();
  const { mutateAsync: checkOut } = useCheckOutMutation();
  const { mutateAsync: bypass } = useBypassMutation();
  const fetched = useRef<Shift[]>([]);
  const isUploaded = useRef(false);

  const { press } = useSureWrite({
    // By itself: who leaves during the upload has sent nothing.
    prepare: async (attendance: Attendance) => {
      isUploaded.current = false;
      const selfie = await uploadSelfie((attendance.checkin ?? attendance.bypass).selfie!);
      isUploaded.current = true;
      return selfie;
    },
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
    isSame: isSameAttendance,
  });

  function accept(attendance: Attendance, result: AttendanceResult): AttendanceOutcome {
    unanswered = undefined;
    // Whether the person may take orders depends on it.
    void useAuthStore.getState().checkAuth();
    return { kind: 'accepted', attendance, result };
  }

  function findUnanswered(shifts: readonly Shift[]): AttendanceOutcome | undefined {
    const earlier = unansweredNow();
    const shift = earlier && findAttendance(earlier, shifts);
    return shift && accept(earlier, resultFrom(shift, earlier));
  }

  function read(outcome: WriteOutcome<Attendance, AttendanceResult, Shift>): AttendanceOutcome {
    const { request: attendance } = outcome;
    if (outcome.kind === 'done') return accept(attendance, outcome.answer);
    if ('found' in outcome) return accept(attendance, resultFrom(outcome.found, attendance));
    // Perhaps it was refused because an earlier one has arrived after all.
    const { kind, error } = outcome;
    const earlier = kind === 'refused' && findUnanswered(fetched.current);
    if (earlier) return earlier;
    if (kind !== 'refused' && isUploaded.current) unanswered = { attendance, until: Date.now() + LATEST_ARRIVAL };
    return { kind, error };
  }

  return {
    /** Undefined when nothing was sent: another is under way, or the person has left. */
    send: async (attendance: Attendance): Promise<AttendanceOutcome | undefined> => {
      const outcome = await press(attendance);
      return outcome && read(outcome);
    },
    /** What has become of the last one without an answer; undefined when there is none, or it never arrived. */
    settle: async (): Promise<AttendanceOutcome | undefined> => {
      if (!unansweredNow()) return undefined;
      try {
        return findUnanswered(await fetchShifts());
      } catch (error) {
        return { kind: 'unknown', error };
      }
    },
  };
}
