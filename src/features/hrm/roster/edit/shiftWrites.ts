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
 * What has become of a change whose answer got lost. One that was made has put a new shift in place of the old one; one
 * that waits for its approver stands on the old shift's day.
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
    // Who helps out here stands in another place's roster; then the end of the old shift has to do.
    const isMade = hasShift(roster, wanted) || !hasEmployee(roster, wanted.employeeId);
    return isMade ? { isPending: false } : null;
  }
  const day = shiftDayOf(date);
  const roster = await readDay(locationId, day);
  return hasRequest(roster, { employeeId, day, template: wanted.template }, action, id) ? { isPending: true } : null;
}
