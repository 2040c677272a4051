import { useRef, useState } from 'react';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { unansweredWrites } from '@/services/query/unansweredStore';
import { useSureWrite } from '@/services/query/useSureWrite';
import { LOOK_UP_TIMEOUT } from '@/services/query/whileLoading';
import { goneWithSession } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { withTimeout } from '@/utils/withTimeout';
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

/** `attendance` is the one that has counted, perhaps from an earlier press. */
export type AttendanceOutcome =
  | { kind: 'accepted'; attendance: AttendanceTrace; result: AttendanceResult }
  | { kind: 'refused' | 'notDone' | 'unknown'; error: unknown };

type Sending = {
  /** False during the upload of the selfie: until it is sent, another press replaces this attendance. */
  isSent: boolean;
  end: Promise<AttendanceOutcome | undefined>;
  outcome?: AttendanceOutcome;
};

const LATEST_ARRIVAL = 15 * 60_000;

/**
 * The service may still accept these: a person who reopens the screen or the app must not check out of the shift that one
 * of them has started.
 */
const unansweredAttendances = () =>
  unansweredWrites<Attendance, undefined>(
    { kind: 'attendance', keptFor: LATEST_ARRIVAL },
    { fieldsOf: (attendance) => ({ trace: traceOf(attendance) }) },
  );

/** The newest attendance in progress, perhaps from a screen that has been closed. */
let newest: Sending | undefined;
goneWithSession(() => void (newest = undefined));

/** For the sign-out, which waits a moment for it and says how it ended. */
export const attendanceOnItsWay = () => newest;

/** Sends check-ins, check-outs and bypasses. If an answer gets lost, the refetched shifts show whether it counted. */
export function useAttendanceWrite(fetchShifts: () => Promise<Shift[]>) {
  const { mutateAsync: checkIn } = useCheckInMutation();
  const { mutateAsync: checkOut } = useCheckOutMutation();
  const { mutateAsync: bypass } = useBypassMutation();
  const [memory] = useState(unansweredAttendances);
  const own = useRef<Sending>(undefined);

  const { press } = useSureWrite({
    prepare: ({ checkin, bypass: exception }: Attendance) => uploadSelfie((checkin ?? exception).selfie!),
    // Closing the screen during the upload doesn't cancel the check-in, but a new press on another screen does.
    goesOn: () => newest === own.current,
    send: async (attendance, selfie: string): Promise<AttendanceResult> => {
      own.current!.isSent = true;
      const { action, checkin, bypass: exception } = attendance;
      if (exception) {
        await bypass({ ...exception, selfie });
        return {};
      }
      const send = action.mode === 'check-out' ? checkOut : checkIn;
      return unwrapHrmDetail((await send({ ...checkin, selfie })).data) ?? {};
    },
    lookUp: async (attendance) => findAttendance(attendance, await fetchShifts()),
    isSame: isSameAttendance,
    memory,
  });

  async function accept(attendance: AttendanceTrace, result: AttendanceResult): Promise<AttendanceOutcome> {
    // After a check-in the person may take orders at once, even if the profile can't be refetched.
    if ((attendance.action?.mode ?? attendance.bypass?.kind) === 'check-in')
      useAuthStore.setState(({ user }) => ({ user: user && { ...user, needToCheckIn: false } }));
    memory.set([]);
    void useAuthStore.getState().checkAuth();
    return { kind: 'accepted', attendance, result };
  }

  async function findUnanswered(shifts: readonly Shift[]): Promise<AttendanceOutcome | undefined> {
    const earlier = memory.get().find(({ request }) => findAttendance(request, shifts))?.request;
    return earlier && accept(traceOf(earlier), resultFrom(findAttendance(earlier, shifts)!, earlier));
  }

  async function read(outcome: WriteOutcome<Attendance, AttendanceResult, Shift>): Promise<AttendanceOutcome> {
    const attendance = traceOf(outcome.request);
    if (outcome.kind === 'done') return accept(attendance, outcome.answer);
    if ('found' in outcome) return accept(attendance, resultFrom(outcome.found, attendance));
    return { kind: outcome.kind, error: outcome.error };
  }

  /** Resolves to what became of earlier attendances without an answer; undefined if none has counted. */
  async function settle(): Promise<AttendanceOutcome | undefined> {
    const last = newest?.isSent ? await newest.end : undefined;
    if (last?.kind === 'accepted') return last;
    if (!memory.get().length) return undefined;
    try {
      return await findUnanswered(await withTimeout(LOOK_UP_TIMEOUT, fetchShifts));
    } catch (error) {
      return { kind: 'unknown', error };
    }
  }

  return {
    settle,
    /** Resolves to undefined if nothing was sent, or if the session has ended since. */
    send: async (attendance: Attendance): Promise<AttendanceOutcome | undefined> => {
      // An attendance from a closed screen may have been sent while this selfie was taken: check on it first.
      const earlier = newest?.isSent ? await settle() : undefined;
      if (earlier) return earlier;
      const end = press(attendance).then((outcome) => outcome && read(outcome));
      const sending: Sending = { isSent: false, end };
      newest = own.current = sending;
      try {
        sending.outcome = await end;
        return newest === sending ? sending.outcome : undefined;
      } finally {
        if (newest === sending) newest = undefined;
      }
    },
  };
}
