import { phoneDayOf } from './calendarDays';
import { useOfNow } from './useOfNow';

/** Today as the phone's own calendar has it, for services that go by it. */
export const usePhoneToday = (): string => useOfNow(phoneDayOf);
