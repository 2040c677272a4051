import { useIctToday } from './useIctToday';
import { useShownPeriod } from './useShownPeriod';
import { type MonthRange, monthRangeOfDay } from './vietnamTime';

/** The same for a whole month in Vietnam. */
export function useShownMonth() {
  const [month, show] = useShownPeriod(useIctToday().slice(0, 7));
  return [monthRangeOfDay(month), ({ from }: MonthRange) => show(from.slice(0, 7))] as const;
}
