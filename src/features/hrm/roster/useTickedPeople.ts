import { useState } from 'react';
import { useSelected, useSelection } from '@/hooks/useSelection';
import type { RosterRow } from '../shifts/rostersApi';
import { bulkAssignGate } from './bulkAssignGate';
import type { DayDrafts } from './useDayDrafts';

/** The people without a shift whom the manager ticks to give them all the same template. */
export function useTickedPeople(
  unscheduled: readonly RosterRow[],
  { canSchedule, pending, templates }: DayDrafts,
  locationNames: ReadonlyMap<string, string>,
) {
  const [isWanted, setIsWanted] = useState(false);
  const selection = useSelection<true>();
  const ticked = useSelected(selection);
  const hasSeveral = unscheduled.filter(canSchedule).length > 1;
  // With fewer than two people to tick, multi-select ends: its button is gone, and the rows' own must come back.
  const isMulti = isWanted && hasSeveral;
  const rows = unscheduled.filter(
    (row) => ticked.has(row.employeeId) && !pending.has(row.employeeId) && canSchedule(row),
  );
  const gate = bulkAssignGate(
    rows.map((row) => {
      const locationId = templates.locationOf(row);
      const locationName = locationNames.get(locationId ?? '');
      return { employeeName: row.employeeName, jobTitleName: row.position, locationId, locationName };
    }),
  );
  const exit = () => {
    setIsWanted(false);
    selection.clear();
  };
  const start = { label: 'Chọn nhiều', onPress: () => setIsWanted(true) };
  const end = { label: 'Xong', onPress: exit };
  return {
    isMulti,
    selection,
    /** Includes ticked people who can't be planned any more. */
    count: ticked.size,
    rows,
    gate,
    exit,
    /** The button above the list. */
    action: hasSeveral ? (isMulti ? end : start) : undefined,
  };
}

export type TickedPeople = ReturnType<typeof useTickedPeople>;
