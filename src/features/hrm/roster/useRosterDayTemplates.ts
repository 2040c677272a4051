import { useDeferredValue } from 'react';
import type { HrmReadOptions } from '../hrmRequest';
import { countShiftsByTemplate } from '../shifts/rosterCells';
import type { Roster, RosterParams, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useAllShiftTemplatesQuery, useRosterQuery } from '../shifts/useRostersQueries';
import { historyWeekStarts, quickTemplates } from './quickTemplates';

type Params = {
  /** The day is shown; a week needs none of this. */
  enabled: boolean;
  /** The place or unit of the roster; none while nothing is chosen. */
  scope: Pick<RosterParams, 'locationId' | 'orgUnitId'> | null;
  date: string;
  dayRoster: Roster | null | undefined;
  /** Those without a shift that day. */
  unscheduled: readonly RosterRow[];
  /** Of a roster of one place. */
  fixedLocationId?: string | null;
  /** Where the others work, by employee id. */
  locationByEmployee: ReadonlyMap<string, string>;
};

const NONE: readonly ShiftTemplate[] = [];

/** Weeks that come close together redraw the day once, and none waits for a late one. */
const usePastWeek = (params: RosterParams, options: HrmReadOptions) =>
  useDeferredValue(useRosterQuery(params, options).data);

/** What can be planned for the people without a shift: templates by place, and for each the two likeliest. */
export function useRosterDayTemplates({
  enabled,
  scope,
  date,
  dayRoster,
  unscheduled,
  fixedLocationId,
  locationByEmployee,
}: Params) {
  const locationOf = ({ employeeId, locationId }: RosterRow): string | undefined =>
    fixedLocationId || locationByEmployee.get(employeeId) || locationId || undefined;
  const places = new Set(unscheduled.flatMap((row) => locationOf(row) ?? []));
  const onlyPlace = fixedLocationId || (places.size === 1 ? [...places][0] : undefined);
  const isActive = enabled && !!scope && places.size > 0;

  // Another key's templates or weeks would be offered for this one.
  const options = { enabled: isActive, keepData: false };
  const params = onlyPlace ? { state: 'active' as const, locationId: onlyPlace } : { state: 'active' as const };
  const query = useAllShiftTemplatesQuery(params, options);
  const templates = (isActive && query.data) || NONE;
  const templatesFor = (locationId: string): readonly ShiftTemplate[] =>
    locationId === onlyPlace
      ? templates
      : templates.filter(({ locations }) => locations?.some((place) => place?.id === locationId));

  const [first, second, third] = historyWeekStarts(date);
  const week = (monday = '') => ({ ...scope, view: 'weekly' as const, date: monday });
  const week1 = usePastWeek(week(first), options);
  const week2 = usePastWeek(week(second), options);
  const week3 = usePastWeek(week(third), options);

  const dayCountsFor = (locationId: string) => countShiftsByTemplate(dayRoster, date, locationId);

  const quickByEmployee = new Map<string, ShiftTemplate[]>();
  if (isActive) {
    const usable = new Map([...places].map((place) => [place, templatesFor(place)]));
    const counts = new Map([...places].map((place) => [place, dayCountsFor(place)]));
    for (const row of unscheduled) {
      const place = locationOf(row);
      if (!place) continue;
      const picks = quickTemplates({
        histories: [week1, week2, week3],
        employeeId: row.employeeId,
        date,
        templates: usable.get(place) ?? NONE,
        dayCounts: counts.get(place) ?? null,
        jobTitle: { name: row.position },
      });
      quickByEmployee.set(row.employeeId, picks);
    }
  }
  return {
    locationOf,
    templatesFor,
    dayCountsFor,
    quickByEmployee,
    templatesLoading: query.isLoading,
    templatesError: query.isError,
    refetchTemplates: () => void query.refetch(),
  };
}
