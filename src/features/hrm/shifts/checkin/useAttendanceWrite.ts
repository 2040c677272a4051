import { useRef } from 'react';
import type { WriteOutcome } from '@/services/query/sureWrite';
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
import { unansweredAttendances } from './unansweredAttendances';

/** `attendance` is the one that was sent, perhaps some presses ago. */
export type AttendanceOutcome =
  | { kind: 'accepted'; attendance: AttendanceTrace; result: AttendanceResult }
  | { kind: 'refused' | 'notDone' | 'unknown'; error: unknown };

type Sending = {
  /** Until then another press takes its place. */
  isSent: boolean;
  end: Promise<AttendanceOutcome | undefined>;
  outcome?: AttendanceOutcome;
};

/** The newest attendance that is on its way, perhaps of a screen that has been closed. */
let newest: Sending | undefined;
goneWithSession(() => void (newest = undefined));

/** For the sign-out. */
export const attendanceOnItsWay = () => newest;

/** Sends check-ins, check-outs and exceptions; one whose answer gets lost counts when the fetched shifts show it. */
export function useAttendanceWrite(fetchShifts: () => Promise<Shift[]>) {
  const { mutateAsync: checkIn } = useCheckInMutation();
  const { mutateAsync: checkOut } = useCheckOutMutation();
  const { mutateAsync: bypass } = useBypassMutation();
  const fetched = useRef<Shift[]>([]);
  const own = useRef<Sending>(undefined);

  const { press } = useSureWrite({
    prepare: ({ checkin, bypass: exception }: Attendance) => uploadSelfie((checkin ?? exception).selfie!),
    // Who closes the screen during the upload has checked in all the same, unless they press again on another one.
    goesOn: () => newest === own.current,
    send: async (attendance, selfie: string): Promise<AttendanceResult> => {
      own.current!.isSent = true;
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
    // Who has come may take orders, also while the profile can't say so.
    if ((attendance.action?.mode ?? attendance.bypass?.kind) === 'check-in')
      useAuthStore.setState(({ user }) => ({ user: user && { ...user, needToCheckIn: false } }));
    await unansweredAttendances.clear();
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

  /** What has become of the last ones without an answer; undefined when there are none, or none has arrived. */
  async function settle(): Promise<AttendanceOutcome | undefined> {
    const last = newest?.isSent ? await newest.end : undefined;
    if (last?.kind === 'accepted') return last;
    if (!(await unansweredAttendances.any())) return undefined;
    try {
      return await findUnanswered(await withTimeout(LOOK_UP_TIMEOUT, fetchShifts));
    } catch (error) {
      return { kind: 'unknown', error };
    }
  }

  return {
    settle,
    /** Undefined when nothing was sent, or the session has ended meanwhile. */
    send: async (attendance: Attendance): Promise<AttendanceOutcome | undefined> => {
      // It may have gone out while this one's selfie was taken.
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
