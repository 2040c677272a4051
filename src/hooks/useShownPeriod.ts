import { useState } from 'react';
import { useIctToday } from './useIctToday';
import { type MonthRange, monthRangeOfDay } from '@/utils/vietnamTime';

/**
 * The day, month or year that a screen shows, and a function that changes it. Until the person chooses another it is
 * the current one, even if the next begins while the screen is open. `asked` is the one that the screen was opened for.
 */
export function useShownPeriod<T extends string | number>(present: T, asked = present) {
  const other = (period: T) => (period === present ? undefined : period);
  const [chosen, setChosen] = useState(() => other(asked));
  return [chosen ?? present, (period: T) => setChosen(other(period))] as const;
}

/** The same for a calendar month in Vietnam. */
export function useShownMonth() {
  const [month, show] = useShownPeriod(useIctToday().slice(0, 7));
  return [monthRangeOfDay(month), ({ from }: MonthRange) => show(from.slice(0, 7))] as const;
}
