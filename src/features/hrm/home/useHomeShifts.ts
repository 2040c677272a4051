import { joinQueries } from '@/services/query/joinQueries';
import { addDays } from '@/utils/calendarDays';
import { useOnRefocus } from '@/utils/useOnRefocus';
import { useNowSelector } from '@/utils/useNow';
import type { Shift } from '../shifts/shiftsApi';
import { useMyShiftsQuery } from '../shifts/useShiftsQueries';
import { pickHomeShift } from './pickHomeShift';

/** A shift that began last evening may still run. */
const until = (day: string) => ({ from: addDays(day, -1), to: day });
const NONE: readonly Shift[] = [];

/** The own shifts of today and yesterday, fetched whenever the home comes to the front. `dayOf` says which day it is. */
export function useHomeShifts(dayOf: (now: number) => string) {
  const today = useNowSelector(dayOf);
  const query = useMyShiftsQuery(until(today), { refetchOnMount: 'always', keepData: false });
  // After midnight the running shift stands in the last day's list, until the new one comes.
  const before = useMyShiftsQuery(until(addDays(today, -1)), { enabled: false }).data;
  useOnRefocus(() => {
    // A new day fetches by itself.
    if (dayOf(Date.now()) === today) void query.refetch({ cancelRefetch: false });
  });
  const shifts = query.data ?? before ?? NONE;
  const shift = useNowSelector((now) => pickHomeShift(shifts, today, now));
  const { hasFailed, isError, ...state } = joinQueries(query);
  // Since an older answer without one somebody may have been given a shift.
  const isDoubtful = hasFailed && !shift;
  return {
    query,
    today,
    shifts,
    /** The one that the home is about. */
    shift,
    /** Only then may anything say that there is no shift. */
    isKnown: query.data !== undefined && !isDoubtful,
    ...state,
    /** The shift is that of an earlier answer: a newer one couldn't be had. */
    isOld: hasFailed && !!shift,
    isError: isError || isDoubtful,
  };
}

export type HomeShifts = ReturnType<typeof useHomeShifts>;
