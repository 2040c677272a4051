import { useNowSelector } from './useNow';
import { ictDayOf } from './vietnamTime';

/** Today in Vietnam. The component rerenders when the next day begins. */
export const useIctToday = (): string => useNowSelector(ictDayOf);
