/*
 * Checks how a roster is searched for a write whose answer got lost. Each case puts one cell into
 * a roster and asks whether the wanted shift, or the request to change it, is there. Near misses
 * matter most: a false match would report a write as done that never arrived.
 */
import type { PendingException, Roster } from '../shifts/rostersApi';
import type { Shift } from '../shifts/shiftsApi';
import { hasRequest, hasShift } from './shiftsInRoster';

const day = '2025-01-06';
const wanted = { employeeId: 'mai', day, template: { id: 't', code: 'PV-S', name: 'Ca sáng' } };
const shift = (more: Partial<Shift> = {}) => ({ id: 's', state: 'scheduled', shiftTemplateId: 't', ...more }) as Shift;
/**
 * The given cell is spread last, so a case can move it to another day by passing its own `date`.
 */
const rosterOf = (cell: Roster['rows'][number]['cells'][number], employeeId = 'mai'): Roster => ({
  rows: [{ employeeId, employeeName: employeeId, cells: [{ date: `${day}T00:00:00+07:00`, ...cell }] }],
});

test.each<[string, Roster, boolean]>([
  ['is found in the roster', rosterOf({ shift: shift() }), true],
  ['is found as the second shift of its day', rosterOf({ shifts: [shift({ shiftTemplateId: 'u' }), shift()] }), true],
  ['isn’t mistaken for a cancelled shift', rosterOf({ shift: shift({ state: 'cancelled' }) }), false],
  ['isn’t mistaken for a shift with another template', rosterOf({ shift: shift({ shiftTemplateId: 'u' }) }), false],
  ['isn’t mistaken for a shift on another day', rosterOf({ date: '2025-01-07', shift: shift() }), false],
  ['isn’t mistaken for another employee’s shift', rosterOf({ shift: shift() }, 'an'), false],
])('after a lost answer, a new shift %s', (_, roster, isThere) => expect(hasShift(roster, wanted)).toBe(isThere));

// Each case changes one detail of a matching request. The template's name decides only when the
// code is missing: "PV-C" is refused although no name contradicts it.
test.each<[string, Partial<PendingException>, boolean]>([
  ['is found in the roster', {}, true],
  ['is found by its template’s name if the code is missing', { templateCode: null, templateName: 'Ca sáng' }, true],
  ['isn’t mistaken for one with another template', { templateCode: 'PV-C' }, false],
  ['isn’t mistaken for one about another shift', { targetShiftId: 'other' }, false],
  ['isn’t mistaken for one to replace the employee', { action: 'thay_the_ca' }, false],
])('after a lost answer, the request to change a shift %s', (_, more, isThere) => {
  const pending: PendingException = { action: 'sua_ca', targetShiftId: 's', templateCode: 'PV-S', ...more };
  expect(hasRequest(rosterOf({ shift: shift(), pendingExceptions: [pending] }), wanted, 'sua_ca', 's')).toBe(isThere);
});
