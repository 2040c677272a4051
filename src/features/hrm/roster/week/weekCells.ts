import { codeTable } from '@/utils/codeTable';
import { liveShiftOn } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';
import { shiftWarningLabel } from '../shiftTexts';

/** Shorter than the labels of the shift states. */
export const WEEK_CELL_LEAVE_LABEL = codeTable({
  leave: 'Nghỉ phép',
  partial_leave: 'Nghỉ nửa ngày',
  business_trip_full_day: 'Công tác',
});

export const weekCellCode = ({ shiftTemplateCode, snapshot }: Shift): string =>
  shiftTemplateCode || snapshot?.name || 'Ca';

/** How many of the days have a shift, at whatever place. */
export const filledDays = (row: RosterRow, days: readonly string[]): number =>
  days.filter((day) => liveShiftOn(row, day)).length;

/** How many people work that day. */
export const workingOn = (rows: readonly RosterRow[], day: string): number =>
  rows.filter((row) => {
    const shift = liveShiftOn(row, day);
    return shift && !WEEK_CELL_LEAVE_LABEL[shift.state];
  }).length;

/** What a screen reader says of a cell. */
export function weekCellLabel(shift: Shift | undefined, foreignLocationName?: string): string {
  if (!shift) return 'Xếp ca';
  const code = `Ca ${weekCellCode(shift)}`;
  if (foreignLocationName) return `${code} tại ${foreignLocationName} — ngoài phạm vi quản lý`;
  return shiftWarningLabel(shift) ? `${code} — cần chú ý` : code;
}
