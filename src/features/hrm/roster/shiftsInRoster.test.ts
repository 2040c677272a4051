import type { PendingException, Roster } from '../shifts/rostersApi';
import type { Shift } from '../shifts/shiftsApi';
import { hasRequest, hasShift } from './shiftsInRoster';

const day = '2025-01-06';
const wanted = { employeeId: 'mai', day, template: { id: 't', code: 'PV-S', name: 'Ca sáng' } };
const shift = (more: Partial<Shift> = {}) => ({ id: 's', state: 'scheduled', shiftTemplateId: 't', ...more }) as Shift;
const rosterOf = (cell: Roster['rows'][number]['cells'][number], employeeId = 'mai'): Roster => ({
  rows: [{ employeeId, employeeName: employeeId, cells: [{ date: `${day}T00:00:00+07:00`, ...cell }] }],
});

test.each<[string, Roster, boolean]>([
  ['the shift', rosterOf({ shift: shift() }), true],
  ['the second of two', rosterOf({ shifts: [shift({ shiftTemplateId: 'u' }), shift()] }), true],
  ['a cancelled one', rosterOf({ shift: shift({ state: 'cancelled' }) }), false],
  ['another template', rosterOf({ shift: shift({ shiftTemplateId: 'u' }) }), false],
  ['another day', rosterOf({ date: '2025-01-07', shift: shift() }), false],
  ['somebody else’s', rosterOf({ shift: shift() }, 'an'), false],
])('a new shift whose answer got lost, and a roster with %s', (_, roster, isThere) =>
  expect(hasShift(roster, wanted)).toBe(isThere),
);

test.each<[string, Partial<PendingException>, boolean]>([
  ['the request', {}, true],
  ['one that names the template only', { templateCode: null, templateName: 'Ca sáng' }, true],
  ['another template', { templateCode: 'PV-C' }, false],
  ['another shift', { targetShiftId: 'other' }, false],
  ['somebody else on it', { action: 'thay_the_ca' }, false],
])('a change whose answer got lost, and a roster with %s', (_, more, isThere) => {
  const pending: PendingException = { action: 'sua_ca', targetShiftId: 's', templateCode: 'PV-S', ...more };
  expect(hasRequest(rosterOf({ shift: shift(), pendingExceptions: [pending] }), wanted, 'sua_ca', 's')).toBe(isThere);
});
