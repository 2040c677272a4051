import { asAttended } from '../checkin/asAttended';
import { classifyCheckinWindow, isCheckoutAlive, pickActionableShift } from '../checkinWindow';
import { CHECK_IN_STATES, CHECK_OUT_STATES } from '../shiftLabels';
import type { Shift, ShiftState } from '../shiftsApi';
import { dayOf } from './shiftWeeks';

const CORRECTION_STATES: readonly ShiftState[] = [
  'completed',
  'missing_checkout',
  'missing_part2',
  'absent',
  'needs_review',
  'in_progress',
  'on_break',
];
const NO_CORRECTION_STATES: readonly ShiftState[] = [
  'leave',
  'partial_leave',
  'cancelled',
  'business_trip_full_day',
  'bypass_pending',
];

/** What the employee may do with a shift. */
export function shiftCardActions(shift: Shift, todayIso: string, now: number) {
  const { state } = shift;
  const isPast = dayOf(shift) < todayIso;
  const attended = asAttended(shift, now);
  const { phase } = classifyCheckinWindow(attended, now);
  return {
    checkIn: CHECK_IN_STATES.includes(attended.state) && phase !== 'before' && phase !== 'expired',
    checkOut: CHECK_OUT_STATES.includes(attended.state) && isCheckoutAlive(attended, now),
    swap: state === 'scheduled' && !isPast,
    correct: !NO_CORRECTION_STATES.includes(state) && (isPast || CORRECTION_STATES.includes(state)),
  };
}

/** The shifts of a day. Today's list ends with the shift of an earlier day if that can still be checked out. */
export function shiftsOfDay(shifts: readonly Shift[], day: string, todayIso: string, now: number): Shift[] {
  const ofDay = shifts.filter((shift) => dayOf(shift) === day);
  const attended = shifts.map((shift) => asAttended(shift, now));
  const { actionable } = pickActionableShift(attended, now);
  const isCarriedOver = day === todayIso && actionable?.mode === 'check-out' && dayOf(actionable.shift) !== day;
  // The shift as fetched, not as `asAttended` changed it: its card still says that a bypass waits for approval.
  return isCarriedOver ? [...ofDay, shifts[attended.indexOf(actionable.shift)]!] : ofDay;
}
