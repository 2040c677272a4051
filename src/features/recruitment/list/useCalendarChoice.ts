import { useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { addDays, monthPeriod, weekPeriod, weekStartOf } from '@/utils/calendarDays';
import { useShownPeriod } from '@/hooks/useShownPeriod';

/** The day that the calendar shows, with its week or month: at first today. `scrollRef` is for the view around it. */
export function useCalendarChoice(todayKey: string) {
  const [selectedKey, setSelectedKey] = useShownPeriod(todayKey);
  const [monthOpen, setMonthOpen] = useState(false);
  const scrollRef = useRef<ScrollView>(null);
  return {
    selectedKey,
    monthOpen,
    period: monthOpen ? monthPeriod(selectedKey) : weekPeriod(selectedKey),
    onToggleMonth: () => setMonthOpen(!monthOpen),
    onSelectDay: setSelectedKey,
    onShiftWeek: (weeks: -1 | 1) => setSelectedKey(addDays(weekStartOf(selectedKey), 7 * weeks)),
    scrollRef,
    onToday: () => {
      setSelectedKey(todayKey);
      scrollRef.current?.scrollTo({ y: 0, animated: true });
    },
  };
}
