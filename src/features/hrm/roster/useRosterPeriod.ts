import { useState } from 'react';
import { addDays, isCalendarDay, weekStartOf } from '@/utils/calendarDays';
import { useIctToday } from '@/hooks/useIctToday';
import { useRouteParam } from '@/hooks/useRouteParam';
import type { RosterView } from '../shifts/rostersApi';

/** The day and the week that a roster shows, each for itself: the arrows change the week, the chips the day. */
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
