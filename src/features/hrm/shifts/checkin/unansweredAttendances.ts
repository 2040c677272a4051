import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { currentUserId } from '@/stores/useAuthStore';
import { type AttendanceTrace, findAttendance, isSameAttendance } from './attendanceWrite';

const KEY = STORAGE_KEYS.HRM_UNANSWERED_ATTENDANCE;
const LATEST_ARRIVAL = 15 * 60_000;

type Sent = { trace: AttendanceTrace; by: unknown; until: number };

async function read(): Promise<Sent[]> {
  const all = (await storageAsync.get<Sent[]>(KEY)) ?? [];
  return all.filter(({ by, until }) => by === currentUserId() && Date.now() < until);
}

const others = async (trace: AttendanceTrace) => (await read()).filter((each) => !isSameAttendance(each.trace, trace));

/**
 * Attendances that were sent but got no answer. The service may still accept them later, so they are stored: a person who
 * reopens the screen or the app must not check out of the shift that one of them has started.
 */
export const unansweredAttendances = {
  add: async (trace: AttendanceTrace) =>
    storageAsync.set(KEY, [
      ...(await others(trace)),
      { trace, by: currentUserId(), until: Date.now() + LATEST_ARRIVAL },
    ]),
  remove: async (trace: AttendanceTrace) => storageAsync.set(KEY, await others(trace)),
  clear: () => storageAsync.remove(KEY),
  any: async () => (await read()).length > 0,
  /** The attendance that has counted according to these shifts, if any. */
  find: async (shifts: Parameters<typeof findAttendance>[1]) =>
    (await read()).find(({ trace }) => findAttendance(trace, shifts))?.trace,
};
