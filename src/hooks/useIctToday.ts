import { useNowSelector } from './useNow';
import { ictDayOf } from '@/utils/vietnamTime';

/** Today in Vietnam. The component rerenders when the next day begins. */
export const useIctToday = (): string => useNowSelector(ictDayOf);
