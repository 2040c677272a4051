import { countShiftsByTemplate } from '../shifts/rosterCells';
import type { Roster, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useAllShiftTemplatesQuery } from '../shifts/useRostersQueries';

type Params = {
  /** The day of a chosen place or unit is shown; a week needs none of this. */
  enabled: boolean;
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

/** What can be planned for the people without a shift, by place. */
export function useRosterDayTemplates({
  enabled,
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
  const isActive = enabled && places.size > 0;

  const params = onlyPlace ? { state: 'active' as const, locationId: onlyPlace } : { state: 'active' as const };
  // Another key's templates would be offered for this one.
  const query = useAllShiftTemplatesQuery(params, { enabled: isActive, keepData: false });
  const templates = (isActive && query.data) || NONE;
  return {
    locationOf,
    templatesFor: (locationId: string): readonly ShiftTemplate[] =>
      locationId === onlyPlace
        ? templates
        : templates.filter(({ locations }) => locations?.some((place) => place?.id === locationId)),
    dayCountsFor: (locationId: string) => countShiftsByTemplate(dayRoster, date, locationId),
    templatesLoading: query.isLoading,
    templatesError: query.isError,
    refetchTemplates: () => void query.refetch(),
  };
}

export type RosterDayTemplates = ReturnType<typeof useRosterDayTemplates>;
