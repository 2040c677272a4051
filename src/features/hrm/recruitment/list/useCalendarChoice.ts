import { useState } from 'react';
import { addDays, monthPeriod, weekPeriod, weekStartOf } from '@/utils/calendarDays';
import { ictTodayIso } from '@/utils/vietnamTime';

/** The day, week or month that the person looks at. */
export function useCalendarChoice() {
  const [selectedKey, setSelectedKey] = useState(ictTodayIso);
  const [monthOpen, setMonthOpen] = useState(false);
  return {
    selectedKey,
    monthOpen,
    period: monthOpen ? monthPeriod(selectedKey) : weekPeriod(selectedKey),
    onToggleMonth: () => setMonthOpen(!monthOpen),
    onSelectDay: setSelectedKey,
    onShiftWeek: (weeks: -1 | 1) => setSelectedKey(addDays(weekStartOf(selectedKey), 7 * weeks)),
    selectToday: () => setSelectedKey(ictTodayIso()),
  };
}
