import { countShiftsByTemplate } from '../shifts/rosterCells';
import type { Roster, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { useAllShiftTemplatesQuery } from '../shifts/useRostersQueries';

type Params = {
  /** True while the day of a chosen location or unit is shown. The week view needs no templates. */
  enabled: boolean;
  date: string;
  dayRoster: Roster | null | undefined;
  /** The people without a shift that day. */
  unscheduled: readonly RosterRow[];
  /** The location whose roster is shown; undefined for a unit's roster. */
  fixedLocationId?: string | null;
  /** Where the people of a unit's roster work, by employee id. */
  locationByEmployee: ReadonlyMap<string, string>;
};

const NONE: readonly ShiftTemplate[] = [];

/** The templates that can be assigned to the people without a shift, by location. */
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
  // `keepData: false`, since templates of another location must not be offered here.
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
