import { toIsoDay } from '@/utils/calendarDays';
import { dateAsWritten, formatVnDate, ictDayOf, parseInstant, vnWeekday } from '@/utils/vietnamTime';
import { givenNameOf } from '../../shifts/rosterCells';
import type { RosterShift, ShiftEditRequest, ShiftTemplate } from '../../shifts/rostersApi';
import { sentForApprovalToast } from '../shiftCompliance';

/** The day of a shift whose date may carry a time, by Vietnam's calendar. */
export function shiftDayOf(date: string | null | undefined): string {
  if (!date || /^\d{4}-\d{2}-\d{2}$/.test(date)) return date ?? '';
  const time = parseInstant(date);
  return Number.isNaN(time) ? date.slice(0, 10) : ictDayOf(time);
}

/** "Th2, 03/03/2025" */
export const longDayLabel = (day: string): string => (day ? `${vnWeekday(day)}, ${formatVnDate(day)}` : '—');
/** "Th2 03/03" */
export const shortDayLabel = (day: string): string => day && `${vnWeekday(day)} ${dateAsWritten(day).slice(0, 5)}`;

/** Whether a shift's template or day can still be changed; below: whether it can be cancelled or given away. */
export const canChange = (state: string): boolean => state === 'scheduled';
export const canGiveAway = (state: string): boolean => canChange(state) || state === 'needs_review';

export type ShiftChange = {
  template: ShiftTemplate;
  /** The present template was picked again, to move the shift to another day. */
  isDayOnly: boolean;
  /** Undefined if the shift stays on its day. */
  newDay: string | undefined;
};

export function shiftChangeOf(shift: RosterShift, template: ShiftTemplate, date: Date | null): ShiftChange {
  const day = date && toIsoDay(date);
  return {
    template,
    isDayOnly: template.id === shift.shiftTemplateId,
    newDay: day && day !== shiftDayOf(shift.date) ? day : undefined,
  };
}

/** False if the shift keeps both its template and its day. */
export const changesSomething = ({ isDayOnly, newDay }: ShiftChange): boolean => !isDayOnly || !!newDay;

/** The fields to send: template and day, each only if it changes. */
export const changedFields = ({
  template,
  isDayOnly,
  newDay,
}: ShiftChange): Pick<ShiftEditRequest, 'newShiftTemplateId' | 'newDate'> => ({
  ...(!isDayOnly && { newShiftTemplateId: template.id }),
  ...(newDay && { newDate: newDay }),
});

export function changedToast(
  { template, isDayOnly, newDay }: ShiftChange,
  employeeName: string | null | undefined,
  isPending: boolean,
): string {
  const name = givenNameOf(employeeName) ?? 'nhân viên';
  const day = longDayLabel(newDay ?? '');
  if (isPending) return sentForApprovalToast(isDayOnly ? `đổi ngày sang ${day}` : `đổi sang ${template.name}`);
  return isDayOnly
    ? `Đã đổi ngày ca của ${name} sang ${day} · đã báo nhân viên.`
    : `Đã đổi ${name} sang ${template.name} · đã báo nhân viên.`;
}
