import { useState } from 'react';
import { toHrmListState } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { addDays } from '@/utils/calendarDays';
import { useIctToday } from '@/hooks/useIctToday';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useMyShiftsQuery } from '../../hrm/shifts/useShiftsQueries';
import { useMyShiftTasksQuery } from '../data/useShiftTasksQueries';
import { isOfToday } from '../stores/todayShiftStores';
import { useShiftDayStore } from '../stores/useShiftDayStore';
import { useIsMe } from '../useIsMe';
import { type MyShiftRow, type MyShiftTab, myShiftBoard, myShiftRows } from './myShiftBoard';
import { createRowKeeper } from './rowKeeper';
import { useShownAt } from './useShownAt';

const DAYS_AHEAD = 31;

/** The data of "Ca của tôi": the store, the tasks, and how far they have loaded. */
export function useMyShift(tab: MyShiftTab, enabled: boolean) {
  const today = useIctToday();
  const yesterday = addDays(today, -1);
  const isMe = useIsMe();
  const profile = useMyProfileQuery();
  const options = { enabled, refetchOnMount: true, refetchOnFocus: 'always' } as const;
  const shifts = useMyShiftsQuery({ from: yesterday, to: today }, options);
  // At midnight two other days are fetched. If that fails, a shift that was in progress still counts.
  const [lastShifts, setLastShifts] = useState(shifts.data);
  if (shifts.data && shifts.data !== lastShifts) setLastShifts(shifts.data);
  const myShifts = shifts.data ?? lastShifts;
  const store = useShiftDayStore(myShifts, useShownAt(shifts));
  const storeId = shifts.isLoading ? undefined : store.locationId;

  const tasksOf = (from: string, to?: string) => storeId && { location_id: storeId, ngay_ca: from, ngay_ca_den: to };
  const ofToday = useMyShiftTasksQuery(tasksOf(today) || undefined, options);
  const shiftsHere = (myShifts ?? []).filter(
    (shift) => shift.locationId === storeId && isOfToday(shift, today, yesterday),
  );
  // A night shift still has the tasks of the day on which it began.
  const isNight = shiftsHere.some(({ date }) => date.startsWith(yesterday));
  const ofYesterday = useMyShiftTasksQuery((isNight && tasksOf(yesterday)) || undefined, options);
  const ofComingDays = useMyShiftTasksQuery(
    tasksOf(addDays(today, 1), addDays(today, DAYS_AHEAD)) || undefined,
    options,
  );

  const now = [ofToday, ...(isNight ? [ofYesterday] : [])];
  const jobTitle = profile.data?.primaryAppointment?.jobTitle;
  const board = myShiftBoard({
    // After midnight a task can come twice: with yesterday's tasks, and as placeholder data for today's.
    now: [...new Map(now.flatMap(({ data }) => data?.tasks ?? []).map((task) => [task.id, task])).values()],
    coming: ofComingDays.data?.tasks ?? [],
    isMe,
    jobTitle,
  });
  const isRefused = now.every(({ data }) => data?.hasNoShift);
  const hasNoneHere = !!shifts.data && !!storeId && !shiftsHere.length;
  const isFree = !!storeId && (isRefused || (hasNoneHere && Object.values(board).every((tasks) => !tasks.length)));
  const shownAt = useShownAt(ofToday);
  const [keep] = useState(() => createRowKeeper<MyShiftRow>());
  const rows = keep(isFree ? [] : myShiftRows(board, tab, today, shownAt));

  // An empty list is shown only once every query that could contain tasks has succeeded.
  const answered = now.filter(({ data }) => data);
  // After midnight the night's tasks stay, even if the new day's can't be fetched.
  const needed = [profile, ...(storeId ? (rows.length && answered.length ? answered : now) : [shifts])];
  const doubted = rows.length || !storeId ? [] : [shifts, ...(isFree ? [] : [ofComingDays])];
  const state = joinQueries(...needed, ...doubted);
  /** The tasks shown are still those of the previous store or day. */
  const isPlaceholderData = [...now, ofComingDays].some(({ isPlaceholderData }) => isPlaceholderData);
  const isLoading = state.isLoading || (isPlaceholderData && !rows.length);
  const all = joinQueries(shifts, ...now, ofComingDays);
  const list = toHrmListState(rows, { ...state, isLoading }, all);
  return {
    today,
    store,
    storeName: store.name ?? profile.data?.primaryLocation?.location?.name,
    jobTitle: jobTitle?.name ?? undefined,
    board,
    isFree,
    hasNoneHere,
    hasStore: !!storeId,
    isPlaceholderData,
    isReady:
      answered.length === now.length && !isLoading && !isPlaceholderData && !list.isError && !!storeId && !isFree,
    list,
  };
}
