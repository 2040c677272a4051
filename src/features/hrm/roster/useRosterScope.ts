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

/** Whose roster the manager sees: a place's, or a unit's where there are several. */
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
    /** What requests say of it. */
    params: isUnit ? { orgUnitId } : { locationId },
    /** The same for the address of an assignment. */
    named: isUnit ? { orgUnitId, orgUnitName: unitLabel } : { locationId, locationName },
    /** Under which its drafts lie. */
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
    /** How a shift's place is called when it is another manager's. */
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
