import { rosterDayKey, useRosterDayStore } from '@/stores/useRosterDayStore';
import type { Roster, RosterRow } from '../shifts/rostersApi';
import { useSchedulableEmployeesQuery, type SchedulableEmployee } from '../shifts/useRostersQueries';
import { effectiveDrafts, pendingCreations } from './rosterDayRules';
import { useRosterDayTemplates } from './useRosterDayTemplates';
import type { RosterScope } from './useRosterScope';

export type PlannedDay = {
  scope: RosterScope;
  day: string;
  /** True while the day is shown, false in the week view. */
  enabled: boolean;
  /** The roster of `day`; null or undefined in the week view and while it loads. */
  roster: Roster | null | undefined;
  unscheduled: readonly RosterRow[];
};

const placesOf = (people: readonly SchedulableEmployee[]) =>
  new Map(people.flatMap(({ id, locationId }) => (locationId ? [[id, locationId] as const] : [])));

/** Who can be planned on a day, with which templates, and the shifts that are picked but not sent yet. */
export function useDayDrafts({ scope, day, enabled, roster, unscheduled }: PlannedDay) {
  const dayKey = rosterDayKey(scope.key, day);
  const schedulableQuery = useSchedulableEmployeesQuery(
    { ...scope.params, date: day },
    { enabled, keepData: false, refetchOnMount: 'always' },
  );
  const people = schedulableQuery.data;
  const schedulable = people ? new Set(people.map(({ id }) => id)) : null;
  const pending = pendingCreations(unscheduled, day);
  const templates = useRosterDayTemplates({
    enabled: enabled && !!scope.id,
    date: day,
    dayRoster: roster,
    unscheduled,
    fixedLocationId: scope.mode === 'location' ? scope.locationId : undefined,
    locationByEmployee: placesOf(people ?? []),
  });
  const stored = useRosterDayStore((state) => state.drafts[dayKey]);
  return {
    dayKey,
    schedulableQuery,
    canSchedule: ({ employeeId }: RosterRow) => !!schedulable?.has(employeeId),
    /** Requests for new shifts that wait for approval, by employee id. */
    pending,
    templates,
    stored,
    /** The drafts that can still be sent. */
    drafts: effectiveDrafts(stored, unscheduled, pending, schedulable),
  };
}

export type DayDrafts = ReturnType<typeof useDayDrafts>;
