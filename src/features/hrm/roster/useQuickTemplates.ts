import { useDeferredValue } from 'react';
import type { RosterParams, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useRosterQuery } from '../shifts/useRostersQueries';
import { historyWeekStarts, quickTemplates } from './quickTemplates';
import type { RosterDayTemplates } from './useRosterDayTemplates';

/**
 * Weeks that come close together redraw the day once, and none waits for a late one. Another key's would be offered for
 * this one.
 */
const usePastWeek = (params: RosterParams, enabled: boolean) =>
  useDeferredValue(useRosterQuery(params, { enabled, keepData: false, refetchOnMount: true }).data);

type Params = {
  /** The place or unit of the roster. */
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'>;
  date: string;
  /** Those without a shift that day. */
  unscheduled: readonly RosterRow[];
} & Pick<RosterDayTemplates, 'locationOf' | 'templatesFor' | 'dayCountsFor'>;

/**
 * The two likeliest templates of everybody without a shift, by employee id. For the day's list alone: one of the past
 * weeks can be the one that the manager turns to, whose fetch would draw the whole screen again.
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
  // Without a place there is nothing to offer.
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
