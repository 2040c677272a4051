/*
 * Checks how the cells of a roster row become what the week shows: the shift that stands on a day,
 * the number of filled days, the number of people at work and the texts of a cell. Small builders
 * supply a plain scheduled shift and a row for one employee, and the cases override the fields
 * they are about.
 */
import type { RosterCell, RosterRow } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';
import { liveShiftOn } from '../../shifts/rosterCells';
import { filledDays, weekCellCode, weekCellLabel, workingOn } from './weekCells';

/**
 * The overrides are spread last and replace whole fields: a case that passes flags or snapshot
 * gets just what it passes, not a merge with the defaults.
 */
const shift = (more: Partial<Shift> = {}) =>
  ({
    id: 's',
    state: 'scheduled',
    shiftTemplateCode: 'PV-S',
    flags: {},
    snapshot: { name: 'Ca sáng' },
    ...more,
  }) as Shift;
const rowOf = (...cells: RosterCell[]): RosterRow => ({ employeeId: 'e', employeeName: 'Lê Thị Mai', cells });
const day = '2025-01-06';

test.each<[string, RosterCell, string | undefined]>([
  ['shows the day’s shift', { date: day, shift: shift() }, 's'],
  ['shows the shift even if the cell’s date contains a time', { date: `${day}T00:00:00+07:00`, shift: shift() }, 's'],
  ['is empty if the shift was cancelled', { date: day, shift: shift({ state: 'cancelled' }) }, undefined],
  [
    'shows the second shift if the first was cancelled',
    { date: day, shifts: [shift({ state: 'cancelled' }), shift({ id: 't' })] },
    't',
  ],
  ['is empty if the shift is on another day', { date: '2025-01-07', shift: shift() }, undefined],
  ['is empty without a shift', { date: day, shift: null }, undefined],
])('a day’s cell in the weekly roster %s', (_, cell, id) => {
  expect(liveShiftOn(rowOf(cell), day)?.id).toBe(id);
  // Only one day is asked for, so the count must be 1 exactly when a live shift was found.
  expect(filledDays(rowOf(cell), [day])).toBe(id ? 1 : 0);
});

test('the count below a day of the week leaves out people on leave or a business trip, and cancelled shifts', () => {
  const states = [
    'scheduled',
    'needs_review',
    'leave',
    'partial_leave',
    'business_trip_full_day',
    'cancelled',
  ] as const;
  const rows = states.map((state) => rowOf({ date: day, shift: shift({ state }) }));
  // Of six rows, three have a state from the leave table and one is cancelled, which leaves
  // 'scheduled' and 'needs_review'.
  expect(workingOn(rows, day)).toBe(2);
});

// In the last case the code is null, so the name 'Ca sáng' follows the fixed prefix 'Ca', which
// explains the doubled word.
test.each<[Partial<Shift>, string | undefined, string]>([
  [{}, undefined, 'Ca PV-S'],
  [{ state: 'needs_review' }, undefined, 'Ca PV-S — cần chú ý'],
  [{ flags: { late_check_in: true } }, undefined, 'Ca PV-S — cần chú ý'],
  [{ flags: { business_trip: true } }, undefined, 'Ca PV-S'],
  [{ shiftTemplateCode: null }, 'Địa điểm khác', 'Ca Ca sáng tại Địa điểm khác — ngoài phạm vi quản lý'],
])('a screen reader says of %j at %s: “%s”', (more, place, label) =>
  expect(weekCellLabel(shift(more), place)).toBe(label),
);

test('a shift without code and name is called “Ca”', () =>
  expect(weekCellCode(shift({ shiftTemplateCode: '', snapshot: undefined }))).toBe('Ca'));
