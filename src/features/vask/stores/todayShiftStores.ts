import { markerInstantMs } from '../../hrm/shifts/checkinWindow';
import type { Shift } from '../../hrm/shifts/shiftsApi';

const DAY = 24 * 3_600_000;

const isUnderWay = ({ state }: Shift) => state === 'in_progress' || state === 'on_break';

/** Yesterday's night shift counts as today's while it is in progress. */
export function isOfToday(shift: Shift, today: string, yesterday: string): boolean {
  const day = shift.date.slice(0, 10);
  return shift.state !== 'cancelled' && (day === today || (day === yesterday && isUnderWay(shift)));
}

/** A shift whose start can't be read comes after all others. */
function spanOf({ date, snapshot }: Shift) {
  const { start, end } = snapshot?.timeMarkers ?? {};
  const from = markerInstantMs(date, start) ?? Infinity;
  const to = markerInstantMs(date, end) ?? -Infinity;
  return { from, to: to > from ? to : to + DAY };
}

/**
 * The stores of today's shifts in the order of their start, and the preselected one: where the person works now, else
 * where they work next, else where they worked last.
 */
export function todayShiftStores(
  shifts: readonly Shift[],
  now: number,
  today: string,
  yesterday: string,
): { ids: string[]; defaultId?: string } {
  const ordered = shifts
    .filter((shift) => isOfToday(shift, today, yesterday))
    .map((shift) => ({ shift, ...spanOf(shift) }))
    .sort((one, other) => Number(one.from > other.from) - Number(one.from < other.from));
  const first =
    ordered.find(({ shift, from, to }) => isUnderWay(shift) || (now >= from && now < to)) ??
    ordered.find(({ from }) => from > now) ??
    ordered.at(-1);
  return {
    ids: [...new Set(ordered.flatMap(({ shift }) => shift.locationId ?? []))],
    defaultId: first?.shift.locationId ?? undefined,
  };
}
