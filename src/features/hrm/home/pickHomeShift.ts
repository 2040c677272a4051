import { asAttended } from '../shifts/checkin/asAttended';
import { pickActionableShift } from '../shifts/checkinWindow';
import type { Shift } from '../shifts/shiftsApi';

export const firstNotCancelled = (shifts: readonly Shift[]): Shift | undefined =>
  shifts.find(({ state }) => state !== 'cancelled') ?? shifts[0];

/** The shift to show on the home: the one to check in to or out of now, else one of `today`. */
export function pickHomeShift(shifts: readonly Shift[], today: string, now: number): Shift | undefined {
  const attended = shifts.map((shift) => asAttended(shift, now));
  const { actionable, staleInProgress } = pickActionableShift(attended, now);
  // Return the original record: the copy is a new object on every call, which would rerender the home.
  if (actionable) return shifts[attended.indexOf(actionable.shift)];
  const ofToday = shifts.filter((shift) => shift.date?.slice(0, 10) === today && !staleInProgress.includes(shift));
  return firstNotCancelled(ofToday);
}
