import { useComesToFront } from '@/utils/useComesToFront';
import { useNow } from '@/utils/useNow';
import { ictDayOf } from '@/utils/vietnamTime';
import { useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { classifyCheckoutSignal, pickActionableShift } from '../checkinWindow';
import type { Shift } from '../shiftsApi';
import { useMyShiftsQuery } from '../useShiftsQueries';

const DAY = 86_400_000;

/** The shifts of yesterday and today, and which of them the person can check in to or out of now. */
export function useCheckinShifts() {
  const now = useNow(30_000);
  const query = useMyShiftsQuery({ from: ictDayOf(now - DAY), to: ictDayOf(now) }, { refetchOnMount: 'always' });
  const places = useWorkLocationsQuery();
  const fetchShifts = async (): Promise<Shift[]> => (await query.refetch({ throwOnError: true })).data!;
  useComesToFront(() => void query.refetch());

  const shifts = query.data;
  const { actionable, expiredShifts, staleInProgress } = pickActionableShift(shifts ?? [], now);
  return {
    /** Undefined while they are not known: nobody can say then that there is no shift. */
    shifts,
    hasFailed: !shifts && query.isError && !query.isFetching,
    /** Not older than this screen, and nothing newer on its way. */
    isFresh: !query.isFetching && !query.isError,
    fetchShifts,
    offer: actionable,
    expired: actionable ? undefined : expiredShifts[0],
    stale: actionable || expiredShifts.length ? undefined : staleInProgress[0],
    signal: actionable?.mode === 'check-out' ? classifyCheckoutSignal(actionable.shift, now) : undefined,
    place: places.data?.find(({ id }) => id === actionable?.shift.locationId),
  };
}

export type CheckinShifts = ReturnType<typeof useCheckinShifts>;
