import { useState } from 'react';
import { addDays, isCalendarDay, weekStartOf } from '@/utils/calendarDays';
import { useIctToday } from '@/utils/useIctToday';
import { useRouteParam } from '@/utils/useRouteParam';
import type { RosterView } from '../shifts/rostersApi';

/** The day and the week of a roster, which move apart: the arrows turn the weeks, the chips choose a day. */
export function useRosterPeriod() {
  const today = useIctToday();
  const asked = useRouteParam('date');
  const [day, setDay] = useState(isCalendarDay(asked) ? asked : today);
  const [weekStart, setWeekStart] = useState(weekStartOf(day));
  const [view, setView] = useState<RosterView>('daily');
  return {
    today,
    day,
    setDay,
    weekStart,
    previousWeek: () => setWeekStart(addDays(weekStart, -7)),
    nextWeek: () => setWeekStart(addDays(weekStart, 7)),
    view,
    setView,
    isWeekly: view === 'weekly',
  };
}
