import { queryClient } from '@/services/query/queryClient';
import { useNow } from '@/hooks/useNow';
import { ictDayOf } from '@/utils/vietnamTime';
import type { WorkLocation } from '../../employees/employeesApi';
import { useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { classifyCheckoutSignal, pickActionableShift } from '../checkinWindow';
import type { Shift } from '../shiftsApi';
import { shiftsKeys } from '../shiftsKeys';
import { useMyShiftsQuery } from '../useShiftsQueries';
import { asAttended } from './asAttended';

const DAY = 86_400_000;

/** Which of the shifts the person can check in to or out of now; `shifts` are undefined while they aren't known. */
function whatToDo(shifts: Shift[] | undefined, places: WorkLocation[] | undefined, now: number) {
  const attended = (shifts ?? []).map((shift) => asAttended(shift, now));
  const { actionable, expiredShifts, staleInProgress } = pickActionableShift(attended, now);
  return {
    shifts,
    offer: actionable,
    expired: actionable ? undefined : expiredShifts[0],
    stale: actionable || expiredShifts.length ? undefined : staleInProgress[0],
    signal: actionable?.mode === 'check-out' ? classifyCheckoutSignal(actionable.shift, now) : undefined,
    place: places?.find(({ id }) => id === actionable?.shift.locationId),
  };
}

/** The shifts of yesterday and today. */
export function useCheckinShifts() {
  const now = useNow(30_000);
  const range = { from: ictDayOf(now - DAY), to: ictDayOf(now) };
  const query = useMyShiftsQuery(range, { refetchOnFocus: 'always' });
  const places = useWorkLocationsQuery().data;
  const toDo = whatToDo(query.data, places, now);
  const isFresh = query.isSuccess && !query.isFetching;
  return {
    ...toDo,
    /** If false, the screen must not say that there is no shift: one may have been assigned since the cached answer. */
    isKnown: isFresh || !!(toDo.offer ?? toDo.expired ?? toDo.stale),
    hasFailed: query.isError && !query.isFetching,
    fetchShifts: async (): Promise<Shift[]> => (await query.refetch({ throwOnError: true })).data!,
    /** Returns `shifts`, `offer` and so on from the cache, which has a new answer before this hook rerenders. */
    latest: () => whatToDo(queryClient.getQueryData(shiftsKeys.myShifts(range)) ?? query.data, places, now),
    /** Fetched since this screen opened, and no refetch is in progress. */
    isFresh,
  };
}

export type CheckinShifts = ReturnType<typeof useCheckinShifts>;
