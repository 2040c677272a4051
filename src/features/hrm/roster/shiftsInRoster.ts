import { liveShifts } from '../shifts/rosterCells';
import type { PendingException, Roster, RosterCell, ShiftTemplate } from '../shifts/rostersApi';

// When the answer to a write gets lost, the roster shows whether the new shift, or a request for it, has arrived.

type Template = Pick<ShiftTemplate, 'id'> & Partial<Pick<ShiftTemplate, 'code' | 'name'>>;
type Wanted = {
  employeeId: string;
  day: string;
  template: Template;
};

const cellsOf = (roster: Roster, employeeId: string, day: string): RosterCell[] =>
  roster.rows
    .filter((row) => row.employeeId === employeeId)
    .flatMap(({ cells }) => cells)
    .filter(({ date }) => date?.slice(0, 10) === day);

export const hasEmployee = (roster: Roster, employeeId: string): boolean =>
  roster.rows.some((row) => row.employeeId === employeeId);

export const hasShift = (roster: Roster, { employeeId, day, template }: Wanted): boolean =>
  cellsOf(roster, employeeId, day).some((cell) =>
    liveShifts(cell).some(({ shiftTemplateId }) => shiftTemplateId === template.id),
  );

const names = ({ templateCode, templateName }: PendingException, { code, name }: Template) =>
  templateCode ? templateCode === code : !templateName || templateName === name;

/** `targetShiftId` is the shift to be changed; undefined for a request for a new shift. */
export const hasRequest = (
  roster: Roster,
  { employeeId, day, template }: Wanted,
  action: PendingException['action'],
  targetShiftId?: string,
): boolean =>
  cellsOf(roster, employeeId, day)
    .flatMap(({ pendingExceptions }) => pendingExceptions ?? [])
    .some(
      (pending) =>
        pending.action === action && (pending.targetShiftId ?? undefined) === targetShiftId && names(pending, template),
    );
