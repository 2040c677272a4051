import { useState } from 'react';
import type { HrmSelectItem } from '@/components/hrm';
import type { WorkLocation } from '../employees/employeesApi';
import { useOrgUnitsQuery, useWorkLocationsQuery } from '../employees/useEmployeesQueries';
import { orgUnitItems, orgUnitLabel, orgUnitLookups } from './orgUnitGroups';

export type ScopeMode = 'orgUnit' | 'location';

const placeItem = ({ id, name, address, code }: WorkLocation): HrmSelectItem => ({
  id,
  title: name,
  subtitle: address,
  meta: code,
});

/** Whose roster is shown: that of a location, or that of a unit if there are several units. */
export function useRosterScope() {
  const locationsQuery = useWorkLocationsQuery();
  const unitsQuery = useOrgUnitsQuery();
  const [mode, setMode] = useState<ScopeMode>('location');
  const [chosenLocationId, setChosenLocationId] = useState<string>();
  const [chosenUnitId, setChosenUnitId] = useState<string>();

  const locations = locationsQuery.data ?? [];
  const units = unitsQuery.data ?? [];
  const lookups = orgUnitLookups(units);
  const locationNames = new Map(locations.map(({ id, name }) => [id, name]));
  const offersUnits = !unitsQuery.isLoading && units.length > 1;
  const isUnit = offersUnits && mode === 'orgUnit';

  const locationId = chosenLocationId ?? locations[0]?.id;
  const orgUnitId = chosenUnitId ?? units[0]?.id;
  const locationName = locationNames.get(locationId ?? '');
  const unitLabel = orgUnitLabel(orgUnitId ?? '', lookups) || undefined;
  const id = isUnit ? orgUnitId : locationId;
  return {
    mode: isUnit ? ('orgUnit' as const) : ('location' as const),
    setMode,
    offersUnits,
    /** The list that the scope is chosen from. */
    query: isUnit ? unitsQuery : locationsQuery,
    id,
    /** The scope as request parameters. */
    params: isUnit ? { orgUnitId } : { locationId },
    /** The scope with its name, as parameters of the assignment screen's path. */
    named: isUnit ? { orgUnitId, orgUnitName: unitLabel } : { locationId, locationName },
    /** The scope's part of the key under which drafts are stored. */
    key: `${isUnit ? 'org' : 'loc'}:${id ?? ''}`,
    icon: isUnit ? ('git-network-outline' as const) : ('storefront-outline' as const),
    label: isUnit ? (unitLabel ?? 'Chọn đơn vị') : (locationName ?? 'Chọn địa điểm'),
    locationId,
    orgUnitId,
    locations,
    locationItems: locations.map(placeItem),
    unitItems: orgUnitItems(units, lookups),
    lookups,
    locationNames,
    /** A label for a shift's location if another manager is responsible for it; undefined for this manager's own. */
    foreignLocationNameOf: (placeId: string | null | undefined): string | undefined =>
      placeId && locations.length && !locationNames.has(placeId) ? 'Địa điểm khác' : undefined,
    chooseLocation: (chosen: string) => {
      setMode('location');
      setChosenLocationId(chosen);
    },
    chooseUnit: (chosen: string) => {
      setMode('orgUnit');
      setChosenUnitId(chosen);
    },
  };
}

export type RosterScope = ReturnType<typeof useRosterScope>;
