import { useIctToday } from './useIctToday';
import { useShownPeriod } from './useShownPeriod';
import { type MonthRange, monthRangeOfDay } from './vietnamTime';

/** The same for a whole month in Vietnam; `asked` is "2027-01". */
export function useShownMonth(asked?: string) {
  const [month, show] = useShownPeriod(useIctToday().slice(0, 7), asked);
  return [monthRangeOfDay(month), ({ from }: MonthRange) => show(from.slice(0, 7))] as const;
}
