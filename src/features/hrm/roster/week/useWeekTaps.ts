import { useCallback, useLayoutEffect, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { useSteadyTaps } from '@/components/steadyTaps';
import { liveShiftOn } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';

export type WeekActions = {
  /** Called for a tap on an empty day. */
  onAssign: (employeeId: string, day: string) => void;
  onViewShift: (shiftId: string) => void;
  /** A label for a location that another manager is responsible for; undefined for this manager's own. */
  foreignLocationNameOf?: (locationId: string) => string | undefined;
  onForeignShift?: (locationName: string) => void;
  /** The last fetch failed: a row above says so, and has moved these rows. */
  hasFailed?: boolean;
};

export type WeekTap = (
  employeeId: string,
  day: string,
  shift: Shift | undefined,
  event?: GestureResponderEvent,
) => void;

const cellName = (employeeId: string, day: string, shift: Shift | undefined) => `${employeeId} ${day} ${shift?.id}`;

function cellNames(rows: readonly RosterRow[], columns: readonly string[], above: number) {
  const names = new Map<string, string>();
  for (const [index, row] of rows.entries())
    for (const day of columns)
      names.set(`${above + index} ${day}`, cellName(row.employeeId, day, liveShiftOn(row, day)));
  return names;
}

/** For each day, the label of the shift's location if another manager is responsible for it. */
export const foreignNames = (
  row: RosterRow,
  columns: readonly string[],
  foreignLocationNameOf: WeekActions['foreignLocationNameOf'],
): (string | undefined)[] =>
  columns.map((day) => {
    const shift = liveShiftOn(row, day);
    return shift && foreignLocationNameOf?.(shift.locationId);
  });

/**
 * Returns the handler for taps on cells. It ignores a tap that was meant for what stood there before. The function
 * always stays the same, so that it rerenders no row.
 */
export function useWeekTaps(
  rows: readonly RosterRow[],
  columns: readonly string[],
  { onAssign, onViewShift, foreignLocationNameOf, onForeignShift, hasFailed }: WeekActions,
): WeekTap {
  const isMisplacedTap = useSteadyTaps(columns[0] ?? '', cellNames(rows, columns, hasFailed ? 1 : 0));
  const tap: WeekTap = (employeeId, day, shift, event) => {
    if (isMisplacedTap(cellName(employeeId, day, shift), event)) return;
    if (!shift) return onAssign(employeeId, day);
    const foreign = foreignLocationNameOf?.(shift.locationId);
    if (foreign) onForeignShift?.(foreign);
    else onViewShift(shift.id);
  };
  const latest = useRef(tap);
  useLayoutEffect(() => void (latest.current = tap));
  return useCallback((...args) => latest.current(...args), []);
}
