/*
 * Checks how roster cells are read, counted by template and split into people with and without a
 * shift. Most cases share one small roster whose cells differ in form on purpose.
 */
import { cellShifts, countShiftsByTemplate, givenNameOf, headcountText, splitRosterDay } from './rosterCells';
import type { Roster } from './rostersApi';
import type { Shift } from './shiftsApi';

const shift = (shiftTemplateId: string, more: Partial<Shift> = {}) =>
  ({ id: 's', date: '2024-05-01', state: 'scheduled', locationId: 'here', shiftTemplateId, ...more }) as Shift;

/**
 * The first row has dated cells, one with a cancelled shift. The second has a cell without a date
 * and with an empty `shifts`, so its shift must be read from `shift` and its day from the shift
 * itself.
 */
const roster: Roster = {
  dates: ['2024-05-01T00:00:00Z', '2024-05-02'],
  rows: [
    {
      employeeId: '1',
      employeeName: 'A',
      cells: [
        { date: '2024-05-01', shifts: [shift('A'), shift('B', { state: 'cancelled' })] },
        { date: '2024-05-02', shifts: [shift('A')] },
      ],
    },
    { employeeId: '2', employeeName: 'B', cells: [{ shifts: [], shift: shift('A', { locationId: 'there' }) }] },
  ],
};

// On 1 May template A counts 2, one from each row, and the cancelled B is left out. For 3 May the
// listed `dates` give null, but a roster without `dates` can't rule the day out and gives an empty
// map.
test.each<[string, Roster | null, string, string | undefined, object | null]>([
  ['returns null without a roster', null, '2024-05-01', undefined, null],
  ['accepts a day that is written with a time', roster, '2024-05-01T00:00:00+07:00', undefined, { A: 2 }],
  ['can be limited to one location', roster, '2024-05-01', 'there', { A: 1 }],
  ['returns null for a day outside the roster', roster, '2024-05-03', undefined, null],
  ['returns no counts for a day without shifts', { rows: roster.rows }, '2024-05-03', undefined, {}],
])('counting the people on each template %s', (_, given, day, locationId, expected) => {
  // Null passes through unchanged, so it stays distinct from an empty count.
  const counts = countShiftsByTemplate(given, day, locationId);
  expect(counts && Object.fromEntries(counts)).toEqual(expected);
});

test('a cancelled shift leaves its day free', () => {
  const day = (date: string) => {
    const { scheduled, unscheduled } = splitRosterDay(roster.rows, date);
    return [scheduled.map(({ row, shift: { shiftTemplateId } }) => row.employeeId + shiftTemplateId), unscheduled];
  };
  // Employee 2 is found although the cell has no date, because `cellForDate` falls back to the
  // first cell.
  expect(day('2024-05-01')).toEqual([['1A', '2A'], []]);
  const gone = { ...roster.rows[0]!, cells: [{ shifts: [shift('B', { state: 'cancelled' })] }] };
  expect(splitRosterDay([gone], '2024-05-01')).toEqual({ scheduled: [], unscheduled: [gone] });
});

test('a missing cell has no shifts; headcounts and given names become texts', () => {
  expect(cellShifts(undefined)).toEqual([]);
  expect([0, 3].map(headcountText)).toEqual(['Chưa có ai làm ca này hôm đó', '3 người đang làm ca này hôm đó']);
  // Repeated and outer spaces don't matter, and a blank name gives null like a missing one.
  expect([' Phạm Hoàng  Anh ', '  ', null].map(givenNameOf)).toEqual(['Anh', null, null]);
});
