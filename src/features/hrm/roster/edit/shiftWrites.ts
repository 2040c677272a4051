import { whileLookingUp } from '@/services/query/whileLoading';
import type { PendingException, RosterShift, ShiftTemplate, ShiftViolation } from '../../shifts/rostersApi';
import { fetchRoster, fetchRosterShift } from '../../shifts/useRostersQueries';
import { hasEmployee, hasRequest, hasShift } from '../shiftsInRoster';
import { LOOKING_UP } from '../tellRosterFailure';
import { shiftDayOf } from './shiftEditRules';

/** What the service said when it refused a change. */
export type Refused = { code?: string; violations: ShiftViolation[] };

type Template = Pick<ShiftTemplate, 'id'> & Partial<Pick<ShiftTemplate, 'code' | 'name'>>;
/** Who is to work what on which day. */
type Wanted = { employeeId: string; day: string; template: Template };

async function readDay(locationId: string, date: string) {
  const roster = await fetchRoster({ locationId, view: 'daily', date });
  if (!roster) throw new Error('No roster to look into');
  return roster;
}

/**
 * Finds out what became of a change whose answer got lost. Once made, it has replaced the old shift by a new one; while
 * it waits for approval, its request stands on the old shift's day.
 */
export const findChange = (shift: RosterShift, action: PendingException['action'], wanted: Wanted) =>
  whileLookingUp(LOOKING_UP, () => readChange(shift, action, wanted));

async function readChange(
  { id, locationId, employeeId, date }: RosterShift,
  action: PendingException['action'],
  wanted: Wanted,
): Promise<{ isPending: boolean } | null> {
  const now = await fetchRosterShift(id);
  if (now?.state === 'cancelled') {
    const roster = await readDay(locationId, wanted.day);
    // A person who only helps out here isn't in this roster. For them it is enough that the old shift is cancelled.
    const isMade = hasShift(roster, wanted) || !hasEmployee(roster, wanted.employeeId);
    return isMade ? { isPending: false } : null;
  }
  const day = shiftDayOf(date);
  const roster = await readDay(locationId, day);
  return hasRequest(roster, { employeeId, day, template: wanted.template }, action, id) ? { isPending: true } : null;
}
