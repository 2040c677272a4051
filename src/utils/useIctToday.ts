import { ictTodayIso } from './vietnamTime';

/** Today in Vietnam, read at each drawing: a day kept from an earlier one would still pass for today after midnight. */
export function useIctToday(): string {
  'use no memo';
  return ictTodayIso();
}
