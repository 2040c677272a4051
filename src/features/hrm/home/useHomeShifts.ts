import { joinQueries } from '@/services/query/joinQueries';
import { addDays } from '@/utils/calendarDays';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useNowSelector } from '@/hooks/useNow';
import type { Shift } from '../shifts/shiftsApi';
import { useMyShiftsQuery } from '../shifts/useShiftsQueries';
import { pickHomeShift } from './pickHomeShift';

/** A shift that began last evening may still run. */
const until = (day: string) => ({ from: addDays(day, -1), to: day });
const NONE: readonly Shift[] = [];

/**
 * The person's own shifts of today and yesterday, fetched again whenever they come back to the home. `dayOf` returns
 * the day of a time.
 */
export function useHomeShifts(dayOf: (now: number) => string) {
  const today = useNowSelector(dayOf);
  const query = useMyShiftsQuery(until(today), { refetchOnMount: 'always', keepData: false });
  // After midnight a running shift is still in yesterday's cached list: use that until the new list has been fetched.
  const before = useMyShiftsQuery(until(addDays(today, -1)), { enabled: false }).data;
  useOnRefocus(() => {
    // On a new day the query key changes, which starts a fetch by itself.
    if (dayOf(Date.now()) === today) void query.refetch({ cancelRefetch: false });
  });
  const shifts = query.data ?? before ?? NONE;
  const shift = useNowSelector((now) => pickHomeShift(shifts, today, now));
  const { hasFailed, isError, ...state } = joinQueries(query);
  // The cached list has no shift, but one may have been assigned since.
  const isDoubtful = hasFailed && !shift;
  return {
    query,
    today,
    shifts,
    /** The shift to show on the home. */
    shift,
    /** Only if this is true may the home say that there is no shift. */
    isKnown: query.data !== undefined && !isDoubtful,
    ...state,
    /** The shift comes from an earlier fetch: the last one has failed. */
    isOld: hasFailed && !!shift,
    isError: isError || isDoubtful,
  };
}

export type HomeShifts = ReturnType<typeof useHomeShifts>;
