/*
 * Covers the badge text, the conversion to a summary and the map by employee id. The fixtures mix
 * the nested form, recognised by its `orgUnit` key, with the flat summary form, so the badge cases
 * run through the conversion as well.
 */
import { buildSecondaryBadgeMap, formatSecondaryBadge, toSecondaryAppointmentSummary } from './secondaryAppointments';

const a = { orgUnit: { id: 'a', name: 'Bếp trung tâm' }, jobTitle: { name: 'Bếp phó' }, endDate: '2025-03-31' };
const b = { orgUnitId: 'b', orgUnitName: 'Kho', effectiveFrom: '2025-01-01', effectiveTo: null };
/**
 * The key `orgUnit` is present though null, so this counts as the nested form and gets an empty
 * unit name, which the badge filters out.
 */
const unnamed = { orgUnit: null };

// For a viewer from both units the search finds no other unit and falls back to the first named
// one.
test.each([
  ['names the second unit to a viewer from the first', [a, b], ['a'], 'Kiêm nhiệm: Kho'],
  ['names the first unit to a viewer from neither', [a, b], ['c'], 'Kiêm nhiệm: Bếp trung tâm · đến 31/03/2025'],
  ['names the first unit to a viewer from both', [a, b], ['b', 'a'], 'Kiêm nhiệm: Bếp trung tâm · đến 31/03/2025'],
  ['skips a unit without a name', [unnamed, b], undefined, 'Kiêm nhiệm: Kho'],
  [
    'shows an end that is not a date as written',
    [{ ...b, effectiveTo: 'quý 2' }],
    undefined,
    'Kiêm nhiệm: Kho · đến quý 2',
  ],
  ['is left out if no unit has a name', [unnamed], undefined, null],
  ['is left out without appointments', undefined, undefined, null],
])('the badge of secondary appointments %s', (_, appointments, viewer, text) =>
  expect(formatSecondaryBadge(appointments, viewer)).toBe(text),
);

test('appointments in both forms give the same kind of summary', () => {
  // `toBe` demands the same object: a flat summary is passed through, not copied.
  expect(toSecondaryAppointmentSummary(b)).toBe(b);
  expect(toSecondaryAppointmentSummary(a)).toEqual({
    orgUnitId: 'a',
    orgUnitName: 'Bếp trung tâm',
    jobTitleName: 'Bếp phó',
    effectiveFrom: undefined,
    effectiveTo: '2025-03-31',
  });
});

test('only employees with an appointment have badges', () =>
  expect([
    ...buildSecondaryBadgeMap([
      { id: '1', secondaryAppointments: [a] },
      { id: '2', secondaryAppointments: [] },
      { id: '3' },
    ]),
  ]).toEqual([['1', [a]]]));
