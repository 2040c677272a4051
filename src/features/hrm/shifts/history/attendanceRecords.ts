/*
 * Turns shift records into what the attendance history shows: the rows and their order, the
 * month's totals, and the icon, colours and texts of a row. The list and the totals each start
 * from the raw shifts, so the totals don't depend on the list's filter. An unknown state gets no
 * row but counts as worked.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { formatVnTime } from '@/utils/vietnamTime';
import { SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../shiftLabels';
import type { Shift, ShiftState } from '../shiftsApi';

/**
 * `satisfies` makes the compiler ask for an icon for each `ShiftState`, so a new state can't be
 * forgotten here; the two lists below have no such check.
 */
const STATE_ICON = codeTable({
  scheduled: 'calendar-outline',
  in_progress: 'time-outline',
  on_break: 'pause-circle-outline',
  completed: 'checkmark-circle-outline',
  absent: 'close-circle-outline',
  missing_checkout: 'alert-circle-outline',
  missing_part2: 'alert-circle-outline',
  leave: 'sunny-outline',
  partial_leave: 'partly-sunny-outline',
  business_trip_full_day: 'briefcase-outline',
  needs_review: 'help-circle-outline',
  cancelled: 'ban-outline',
  bypass_pending: 'navigate-circle-outline',
} satisfies Record<ShiftState, HrmIconName>);

const LISTED: readonly ShiftState[] = [
  'in_progress',
  'on_break',
  'completed',
  'absent',
  'missing_checkout',
  'missing_part2',
  'leave',
  'partial_leave',
  'business_trip_full_day',
  'needs_review',
];
/**
 * Work is counted by exclusion: a state that isn't named here, such as 'bypass_pending', counts as
 * worked.
 */
const NOT_WORKED: readonly ShiftState[] = ['scheduled', 'absent', 'leave', 'partial_leave', 'cancelled'];

/** What the list shows, the newest day first. */
export const listedRecords = (shifts: readonly Shift[]): Shift[] =>
  shifts.filter(({ state }) => LISTED.includes(state)).sort((one, other) => compareTexts(other.date, one.date));

/**
 * For days written like 2026-03-04, text order is date order.
 */
const compareTexts = (one: string, other: string) => (one < other ? -1 : Number(one > other));

/** The month's figures count every shift, also those that the list leaves out. */
export const monthSummary = (shifts: readonly Shift[]) => ({
  scheduled: shifts.length,
  worked: shifts.filter(({ state }) => !NOT_WORKED.includes(state)).length,
  late: shifts.filter(({ flags }) => flags?.late_check_in === true).length,
  totalHours: shifts.reduce((hours, { actualHours }) => hours + (actualHours ?? 0), 0),
});

export type RecordLook = {
  icon: HrmIconName;
  accent: HrmTone;
  status: string;
  /** The colour of the status; overtime has its own. */
  chip: HrmTone | 'overtime';
  isOvertime: boolean;
};

export function recordLook({ state, flags }: Shift): RecordLook {
  const isLate = flags?.late_check_in === true;
  // Being late wins: with both flags set, the overtime isn't shown.
  const isOvertime = !isLate && flags?.potential_overtime === true;
  const isOnLeave = state === 'leave' || state === 'partial_leave';
  const tone = SHIFT_STATE_TONE[state] ?? 'neutral';
  // `accent` and `chip` rank the cases differently: a late shift on leave has the accent 'danger'
  // but the chip 'purple', and overtime on leave has the accent 'purple' but the chip 'overtime'.
  return {
    icon: STATE_ICON[state] ?? 'ellipse-outline',
    accent: isLate ? 'danger' : isOnLeave ? 'purple' : isOvertime ? 'info' : tone,
    status: isLate ? 'Đi trễ' : (SHIFT_STATE_LABEL[state] ?? ''),
    chip: isOvertime ? 'overtime' : isOnLeave ? 'purple' : isLate ? 'danger' : tone,
    isOvertime,
  };
}

/** "08:01 → 17:04" */
export function recordTimes({ state, actualCheckIn, actualCheckOut }: Shift): string {
  // Without a check-in the state's label is shown, even if a check-out is recorded.
  if (!actualCheckIn) return SHIFT_STATE_LABEL[state] ?? '';
  const came = formatVnTime(actualCheckIn);
  return actualCheckOut ? `${came} → ${formatVnTime(actualCheckOut)}` : `Vào ${came}`;
}
