import { addDays, toIsoDay, weekStartOf } from '@/utils/calendarDays';
import { dateAsWritten } from '@/utils/vietnamTime';
import { liveShifts } from '../../shifts/rosterCells';
import type { CopyWeekRequest, CopyWeekResult, CopyWeekUndoResult, Roster } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';

export type CopyWeekOption = { key: string; label: string; mondayIso: string };

/** The weeks to copy from and those to copy to, by the phone's calendar. */
export function copyWeekOptions(now: Date): Record<'sources' | 'targets', CopyWeekOption[]> {
  const monday = weekStartOf(toIsoDay(now));
  const option = (key: string, label: string, weeks: number) => ({ key, label, mondayIso: addDays(monday, 7 * weeks) });
  return {
    sources: [option('prev', 'Tuần trước', -1), option('current', 'Tuần này', 0)],
    targets: [option('next', 'Tuần sau', 1), option('next2', 'Tuần sau nữa', 2)],
  };
}

/** "29/12 – 04/01/2026" */
export const weekRangeLabel = (monday: string): string =>
  `${dateAsWritten(monday).slice(0, 5)} – ${dateAsWritten(addDays(monday, 6))}`;

const UNKNOWN_EMPLOYEE = 'Không rõ NV';

export type EmployeeCopyBreakdown = {
  employeeId: string;
  creatableCount: number;
  invalidCount: number;
  /** Why shifts can't be copied, with the day of each. */
  reasons: { date?: string | null; reason?: string | null }[];
};

/** Counts for each employee what a trial run would copy and what not, in the order of the service's answer. */
export function copyBreakdown(answer: CopyWeekResult | null | undefined): EmployeeCopyBreakdown[] {
  const rows = new Map<string, EmployeeCopyBreakdown>();
  const rowOf = ({ employeeId }: { employeeId?: string | null }) => {
    const key = employeeId || UNKNOWN_EMPLOYEE;
    const row = rows.get(key) ?? { employeeId: key, creatableCount: 0, invalidCount: 0, reasons: [] };
    rows.set(key, row);
    return row;
  };
  for (const item of answer?.creatableItems ?? []) rowOf(item).creatableCount++;
  for (const item of answer?.invalidItems ?? []) {
    const row = rowOf(item);
    const { date, reason } = item;
    row.invalidCount++;
    if (date || reason) row.reasons.push({ date, reason });
  }
  return [...rows.values()];
}

type Dated = { employeeId: string; day: string; shift: Shift };

const liveShiftsOf = (roster: Roster): Dated[] =>
  roster.rows.flatMap(({ employeeId, cells }) =>
    cells.flatMap((cell) =>
      liveShifts(cell).map((shift) => ({ employeeId, day: (cell.date || shift.date || '').slice(0, 10), shift })),
    ),
  );

export const liveShiftIds = (roster: Roster): ReadonlySet<string> =>
  new Set(liveShiftsOf(roster).map(({ shift }) => shift.id));

/** A shift, in the form in which an undo lists those that it couldn't remove. */
export type CopiedShift = NonNullable<CopyWeekUndoResult['skippedAttended']>[number];

type Weeks = Pick<CopyWeekRequest, 'locationId' | 'sourceWeekStartDate' | 'targetWeekStartDate'>;

/**
 * Finds the shifts that a copy has created in the target week: new ones that repeat a shift of the source week. The
 * service doesn't list them, and after a lost answer they alone show that the copy has worked.
 */
export function copiedShifts(
  { locationId, sourceWeekStartDate, targetWeekStartDate }: Weeks,
  source: Roster,
  target: Roster,
  before: ReadonlySet<string>,
): CopiedShift[] {
  const nameOf = ({ employeeId, day, shift }: Dated, monday: string) =>
    [employeeId, (Date.parse(day) - Date.parse(monday)) / 86_400_000, shift.shiftTemplateId].join(' ');
  const here = ({ shift }: Dated) => shift.locationId === locationId;
  const wanted = new Set(
    liveShiftsOf(source)
      .filter(here)
      .map((each) => nameOf(each, sourceWeekStartDate)),
  );
  return liveShiftsOf(target)
    .filter((each) => here(each) && !before.has(each.shift.id) && wanted.has(nameOf(each, targetWeekStartDate)))
    .map(({ employeeId, day, shift }) => ({ shiftId: shift.id, employeeId, date: day, status: shift.state }));
}
