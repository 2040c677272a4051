import { useState } from 'react';
import { useSelected, useSelection } from '@/utils/useSelection';
import type { RosterRow } from '../shifts/rostersApi';
import { bulkAssignGate } from './bulkAssignGate';
import type { DayDrafts } from './useDayDrafts';

/** People without a shift are ticked to get one template together. */
export function useTickedPeople(
  unscheduled: readonly RosterRow[],
  { canSchedule, pending, templates }: DayDrafts,
  locationNames: ReadonlyMap<string, string>,
) {
  const [isWanted, setIsWanted] = useState(false);
  const selection = useSelection<true>();
  const ticked = useSelected(selection);
  const hasSeveral = unscheduled.filter(canSchedule).length > 1;
  // Where there aren't two people to tick, its button is gone: the other controls must not stay hidden.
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
    /** Also those who can't be planned any more. */
    count: ticked.size,
    rows,
    gate,
    exit,
    /** Over the list. */
    action: hasSeveral ? (isMulti ? end : start) : undefined,
  };
}

export type TickedPeople = ReturnType<typeof useTickedPeople>;
