/*
 * Keeps one selected day and derives the period from it, the month while that is open and
 * otherwise the week.
 */
import { useState } from 'react';
import { addDays, monthPeriod, weekPeriod, weekStartOf } from '@/utils/calendarDays';

/** The day, week or month that the person looks at; at first today's. */
export function useCalendarChoice(todayKey: () => string) {
  const [selectedKey, setSelectedKey] = useState(todayKey);
  const [monthOpen, setMonthOpen] = useState(false);
  return {
    selectedKey,
    monthOpen,
    period: monthOpen ? monthPeriod(selectedKey) : weekPeriod(selectedKey),
    onToggleMonth: () => setMonthOpen(!monthOpen),
    onSelectDay: setSelectedKey,
    // Lands on the first day of the neighbouring week, not on the same weekday.
    onShiftWeek: (weeks: -1 | 1) => setSelectedKey(addDays(weekStartOf(selectedKey), 7 * weeks)),
    selectToday: () => setSelectedKey(todayKey()),
  };
}
