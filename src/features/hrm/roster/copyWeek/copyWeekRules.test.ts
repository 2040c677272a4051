/*
 * Checks the pure rules of the week copy: which weeks are offered, how a week is labelled, how a
 * trial run is broken down by employee, and which shifts of the target week count as copies. The
 * last group builds small rosters with a helper and changes one detail per case, so a failure
 * points to the condition that broke.
 */
import type { CopyWeekResult, Roster } from '../../shifts/rostersApi';
import type { Shift } from '../../shifts/shiftsApi';
import { copiedShifts, copyBreakdown, copyWeekOptions, weekRangeLabel } from './copyWeekRules';

// The two moments lie one minute apart on either side of a week's start, so every Monday moves by
// seven days. Sunday 4 January still belongs to the week of 29 December. Months count from 0 in
// `Date`.
test.each([
  ['a Sunday at 23:59', new Date(2026, 0, 4, 23, 59), ['2025-12-22', '2025-12-29', '2026-01-05', '2026-01-12']],
  ['a Monday at 00:00', new Date(2026, 0, 5, 0, 0), ['2025-12-29', '2026-01-05', '2026-01-12', '2026-01-19']],
])('on %s the last, the present and the next two weeks are offered', (_, now, mondays) => {
  const { sources, targets } = copyWeekOptions(now);
  expect([...sources, ...targets].map(({ mondayIso }) => mondayIso)).toEqual(mondays);
});

test('the label of a week across New Year has the year of its last day', () =>
  expect(weekRangeLabel('2025-12-29')).toBe('29/12 – 04/01/2026'));

// Ids 20 and 3 look like integers on purpose: a plain object would list 3 first, whereas the `Map`
// keeps the order of the answer. The items without an id meet in one row from both lists, and
// invalid items without date or reason are counted but add no entry to the reasons.
test('the trial run’s breakdown lists each employee once, and shifts without an employee id together', () => {
  const answer = {
    creatableItems: [{ employeeId: '20' }, { employeeId: '3' }, { employeeId: '20' }, {}],
    invalidItems: [{ employeeId: '1', date: '2026-01-05', reason: 'SHIFT_OVERLAP' }, { employeeId: '3' }, {}],
  } as CopyWeekResult;
  // Compares by position, so the order of the fields in the row that `copyBreakdown` creates
  // matters here.
  expect(copyBreakdown(answer).map((row) => Object.values(row))).toEqual([
    ['20', 2, 0, []],
    ['3', 1, 1, []],
    ['Không rõ NV', 1, 1, []],
    ['1', 0, 1, [{ date: '2026-01-05', reason: 'SHIFT_OVERLAP' }]],
  ]);
  expect(copyBreakdown(null)).toEqual([]);
});

describe('finding the shifts that a copy has created', () => {
  // Copies are matched by their distance from Monday: 2026-01-06 is one day after the source
  // Monday, as 2026-01-20 is after the target Monday.
  const weeks = { locationId: 'here', sourceWeekStartDate: '2026-01-05', targetWeekStartDate: '2026-01-19' };
  // Gives each shift its own row and cell. The details passed in come last and override the
  // defaults, so a case names only what differs.
  const roster = (...shifts: [employeeId: string, date: string, shift: Partial<Shift>][]): Roster => ({
    rows: shifts.map(([employeeId, date, more]) => ({
      employeeId,
      employeeName: employeeId,
      cells: [{ date, shift: { state: 'scheduled', locationId: 'here', shiftTemplateId: 'PV', ...more } as Shift }],
    })),
  });
  const source = roster(['mai', '2026-01-06', { id: 's1' }], ['an', '2026-01-07', { id: 's2', state: 'cancelled' }]);
  // Only the id "old" counts as present before the copy.
  const found = (...target: Parameters<typeof roster>) =>
    copiedShifts(weeks, source, roster(...target), new Set(['old'])).map(({ shiftId }) => shiftId);

  // The last case matches in day (two days after Monday), template and location; only the
  // cancelled state of its source shift rules it out.
  test.each<[string, Parameters<typeof roster>[0], string[]]>([
    ['is a copy if it repeats a shift of the source week', ['mai', '2026-01-20', { id: 'new' }], ['new']],
    ['isn’t a copy if it was there before', ['mai', '2026-01-20', { id: 'old' }], []],
    ['isn’t a copy if it was cancelled', ['mai', '2026-01-20', { id: 'new', state: 'cancelled' }], []],
    ['isn’t a copy if it is on another day', ['mai', '2026-01-21', { id: 'new' }], []],
    ['isn’t a copy if it has another template', ['mai', '2026-01-20', { id: 'new', shiftTemplateId: 'BEP' }], []],
    ['isn’t a copy if it is at another location', ['mai', '2026-01-20', { id: 'new', locationId: 'there' }], []],
    ['isn’t a copy if the shift in the source week was cancelled', ['an', '2026-01-21', { id: 'new' }], []],
  ])('a shift in the target week %s', (_, shift, ids) => expect(found(shift)).toEqual(ids));
});
