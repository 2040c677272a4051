import { useRef, useState } from 'react';
import { pullToRefresh } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { queryClient } from '@/services/query/queryClient';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useRouteParam } from '@/hooks/useRouteParam';
import { ictTodayIso } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useTaskPlanQuery } from '../data/useTaskPlanQuery';
import { useMyStoresQuery } from '../stores/useMyStoresQuery';
import { useSelectedStore } from '../stores/useSelectedStore';
import { taskPlanKeys } from '../vaskKeys';
import { defaultPlanDay, inPlanWindow, planApiRange, type PlanMode, planPeriod, shiftAnchor } from './planPeriods';

/** Which store, period, day and job title the screen shows, and the plan for them. */
export function useTaskPlan(enabled: boolean) {
  const [today] = useState(ictTodayIso);
  const [mode, setMode] = useState<PlanMode>('tuan');
  const [anchor, setAnchor] = useState(today);
  const [chosenTitle, setTitle] = useState('');
  const [pressedDay, pressDay] = useState<string>();
  const selected = useSelectedStore(useRouteParam('locationId') || undefined);
  const { locationId } = selected;
  const store = {
    ...selected,
    select: (id: string) => {
      setTitle('');
      pressDay(undefined);
      selected.select(id);
    },
  };

  const period = planPeriod(mode, anchor);
  const range = planApiRange(period, today);
  const query = useTaskPlanQuery(locationId && range ? { locationId, ...range } : undefined, enabled);
  // Only these queries can tell whether there is a store.
  const stores = [useMyProfileQuery(), useMyStoresQuery()];
  const state = joinQueries(...(locationId ? [query] : stores));

  const isPlanning = useRef(false);
  useOnRefocus(() => {
    if (!isPlanning.current) return;
    isPlanning.current = false;
    void queryClient.invalidateQueries({ queryKey: taskPlanKeys.root, refetchType: 'none' });
    void pullToRefresh(state);
  });

  const moveTo = (next: string) => {
    setAnchor(next);
    pressDay(undefined);
  };
  const plan = query.data;
  const isShown = pressedDay && pressedDay >= period.from && pressedDay <= period.to && inPlanWindow(pressedDay, today);
  return {
    store,
    today,
    mode,
    setMode: (next: PlanMode) => {
      setMode(next);
      moveTo(today);
    },
    period,
    move: (periods: number) => moveTo(shiftAnchor(mode, anchor, periods)),
    goToToday: () => moveTo(today),
    /** A job title that the plan doesn't contain filters nothing. */
    title: plan?.chucDanh.some(({ id }) => id === chosenTitle) ? chosenTitle : '',
    setTitle,
    selectedDay: isShown ? pressedDay : defaultPlanDay(period, today),
    pressDay,
    plan,
    state,
    /** Call it when the roster opens: on return the plan is fetched again, since shifts may have been planned there. */
    noteRosterOpened: () => void (isPlanning.current = true),
  };
}
