import type { RosterDraft } from '@/stores/useRosterDayStore';
import { addDays } from '@/utils/calendarDays';
import { dateAsWritten, vnWeekday } from '@/utils/vietnamTime';
import { cellForDate, liveShifts, type splitRosterDay } from '../shifts/rosterCells';
import type { PendingException, Roster, RosterRow, ShiftTemplate } from '../shifts/rostersApi';
import { topShiftWarningFlag } from '../shifts/shiftLabels';
import { templateTimeLabel } from '../shifts/shiftTemplateGroups';
import { pendingCreateOf } from './pendingExceptions';

type RosterDay = ReturnType<typeof splitRosterDay>;

/** The figures above a day's roster: the service's own counts if it sends them, even if 0. */
export const rosterFigures = ({ rows, summary }: Roster, { scheduled, unscheduled }: RosterDay) => ({
  people: rows.length,
  working: summary?.assigned ?? summary?.scheduled ?? scheduled.length,
  emptySlots: summary?.emptySlots ?? unscheduled.length,
  warnings: scheduled.filter(({ shift }) => topShiftWarningFlag(shift.flags)).length,
});

const areSeveral = (ids: readonly (string | null | undefined)[]) => new Set(ids.filter(Boolean)).size > 1;

export const spansOrgUnits = (rows: readonly RosterRow[]): boolean =>
  areSeveral(rows.map(({ orgUnitId }) => orgUnitId));

/** Whether the people or their shifts belong to several locations. */
export const spansLocations = (rows: readonly RosterRow[]): boolean =>
  areSeveral([
    ...rows.map(({ locationId }) => locationId),
    ...rows.flatMap(({ cells }) => cells.flatMap(liveShifts).map(({ locationId }) => locationId)),
  ]);

/** Requests for new shifts that wait for approval, by employee id. */
export const pendingCreations = (
  unscheduled: readonly RosterRow[],
  day: string,
): ReadonlyMap<string, PendingException> =>
  new Map(
    unscheduled.flatMap((row): [string, PendingException][] => {
      const pending = pendingCreateOf(cellForDate(row, day), day);
      return pending ? [[row.employeeId, pending]] : [];
    }),
  );

export const toDraft = (
  { employeeId, employeeName, position }: RosterRow,
  template: ShiftTemplate,
  locationId: string,
): RosterDraft => {
  const { id, code, name } = template;
  return {
    employeeId,
    employeeName,
    jobTitleName: position ?? null,
    locationId,
    template: { id, code, name, timeLabel: templateTimeLabel(template) },
  };
};

/**
 * The drafts that can be sent: their people can be planned, and have neither a shift nor a request that day. The others
 * stay in the store.
 */
export function effectiveDrafts(
  drafts: Readonly<Record<string, RosterDraft>> | undefined,
  unscheduled: readonly RosterRow[],
  pending: ReadonlyMap<string, unknown>,
  schedulable: ReadonlySet<string> | null,
): RosterDraft[] {
  const free = new Set(unscheduled.map(({ employeeId }) => employeeId));
  return Object.values(drafts ?? {}).filter(
    ({ employeeId }) => free.has(employeeId) && !pending.has(employeeId) && !!schedulable?.has(employeeId),
  );
}

/** "Tuần 6 – 12/01/2025" */
export const weekLabel = (monday: string): string =>
  `Tuần ${Number(monday.slice(8, 10))} – ${dateAsWritten(addDays(monday, 6))}`;

/** "Th2, 06/01" */
export const dayLabel = (day: string): string => `${vnWeekday(day)}, ${dateAsWritten(day).slice(0, 5)}`;
