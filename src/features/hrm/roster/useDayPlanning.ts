import { useDayDrafts, type PlannedDay } from './useDayDrafts';
import { usePlanningSheets } from './usePlanningSheets';
import { useTickedPeople } from './useTickedPeople';

/** Lets the manager pick shifts for a day's people, one by one or for several at once, and send them together. */
export function useDayPlanning(planned: PlannedDay) {
  const drafts = useDayDrafts(planned);
  const ticked = useTickedPeople(planned.unscheduled, drafts, planned.scope.locationNames);
  const sheets = usePlanningSheets(planned, drafts, ticked);
  return { ...drafts, ticked, sheets };
}

export type DayPlanning = ReturnType<typeof useDayPlanning>;
