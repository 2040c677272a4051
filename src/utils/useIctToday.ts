import { useNowSelector } from './useNow';
import { ictDayOf } from './vietnamTime';

/** Today in Vietnam: what shows it is drawn again when the next day begins. */
export const useIctToday = (): string => useNowSelector(ictDayOf);
