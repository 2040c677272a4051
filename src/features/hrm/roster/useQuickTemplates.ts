import { useDeferredValue } from 'react';
import type { RosterParams, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useRosterQuery } from '../shifts/useRostersQueries';
import { historyWeekStarts, quickTemplates } from './quickTemplates';
import type { RosterDayTemplates } from './useRosterDayTemplates';

/**
 * The roster of a past week. Deferred, so that weeks which arrive together cause one rerender, and none waits for a
 * late one. `keepData: false`, since the history of another week or location would suggest the wrong templates.
 */
const usePastWeek = (params: RosterParams, enabled: boolean) =>
  useDeferredValue(useRosterQuery(params, { enabled, keepData: false, refetchOnMount: true }).data);

type Params = {
  /** The place or unit of the roster. */
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'>;
  date: string;
  /** The people without a shift that day. */
  unscheduled: readonly RosterRow[];
} & Pick<RosterDayTemplates, 'locationOf' | 'templatesFor' | 'dayCountsFor'>;

/**
 * The two most likely templates for each person without a shift, by employee id. Call it in the day's list, not in the
 * screen: the week view that the manager opens next may show one of the weeks read here, whose fetch would then
 * rerender the whole screen once more.
 */
export function useQuickTemplates({
  scope,
  date,
  unscheduled,
  locationOf,
  templatesFor,
  dayCountsFor,
}: Params): ReadonlyMap<string, ShiftTemplate[]> {
  const places = new Set(unscheduled.flatMap((row) => locationOf(row) ?? []));
  // Without a known location there are no templates to suggest.
  const isWanted = places.size > 0;
  const [first, second, third] = historyWeekStarts(date);
  const week = (monday = '') => ({ ...scope, view: 'weekly' as const, date: monday });
  const histories = [
    usePastWeek(week(first), isWanted),
    usePastWeek(week(second), isWanted),
    usePastWeek(week(third), isWanted),
  ];
  const usable = new Map([...places].map((place) => [place, templatesFor(place)]));
  const counts = new Map([...places].map((place) => [place, dayCountsFor(place)]));
  return new Map(
    unscheduled.flatMap((row) => {
      const { employeeId, position } = row;
      const place = locationOf(row);
      if (!place) return [];
      const picks = quickTemplates({
        histories,
        employeeId,
        date,
        templates: usable.get(place) ?? [],
        dayCounts: counts.get(place) ?? null,
        jobTitle: { name: position },
      });
      return [[employeeId, picks] as const];
    }),
  );
}
