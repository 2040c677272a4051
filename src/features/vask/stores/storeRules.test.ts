import type { VaskStore } from '@/utils/vask/operationRecords';
import type { Shift } from '../../hrm/shifts/shiftsApi';
import { selectedStoreId, storesToCreateIn, toProfileStore } from './storeRules';
import { todayShiftStores } from './todayShiftStores';

const store = (id: string, primary = false): VaskStore => ({ id, code: id, name: `Velm ${id}`, primary });
const [A, B] = [store('A', true), store('B')];
const nothing = { chosen: undefined, remembered: undefined };

test.each<[string, Partial<Parameters<typeof selectedStoreId>[0]>, string | undefined]>([
  ['a choice outside my stores', { mine: [B], chosen: 'X' }, 'B'],
  ['no store of mine: the choice is not in the list', { mine: [], chosen: 'X', home: 'H' }, 'H'],
  ['my stores are loading: nothing to test the choice against', { chosen: 'X', remembered: 'B', home: 'H' }, 'X'],
  ['my stores are loading, nothing chosen', { remembered: 'B', home: 'H' }, 'B'],
  ['a remembered store behind a choice that has gone', { mine: [A, B], chosen: 'X', remembered: 'B' }, 'B'],
  ['the main store', { mine: [B, A] }, 'A'],
  ['nothing known', {}, undefined],
  ['a route before all others', { mine: [A, B], chosen: 'A', route: 'R' }, 'R'],
  ['picked on a screen with a route', { mine: [A, B], route: 'R', picked: 'B' }, 'B'],
  ['picked, and no longer mine', { mine: [A], route: 'R', picked: 'B' }, 'R'],
])('the store of a manager’s screen: %s', (_case, known, expected) =>
  expect(
    selectedStoreId({ mine: undefined, ...nothing, route: undefined, picked: undefined, home: undefined, ...known }),
  ).toBe(expected),
);

const profileStores = [
  toProfileStore({ id: 'H', name: 'Nhà' }),
  toProfileStore({ id: 'B', name: 'B', address: 'Phố' }),
];

test.each<[string, Partial<Parameters<typeof storesToCreateIn>[0]>, string, string]>([
  ['a remembered store', { mine: [A, B], remembered: 'B' }, 'AB', 'B'],
  ['a choice before it', { mine: [A, B], remembered: 'B', chosen: 'A' }, 'AB', 'A'],
  ['a choice that isn’t mine', { mine: [B, A], chosen: 'X' }, 'BA', 'A'],
  ['no store of mine counts as no answer', { mine: [], remembered: 'B' }, 'HB', 'B'],
  ['a choice outside the profile: the remembered one isn’t tried', { chosen: 'X', remembered: 'B' }, 'HB', 'H'],
])('the stores of a creation screen: %s', (_case, known, ids, initial) => {
  const found = storesToCreateIn({ mine: undefined, ...nothing, profileStores, ...known });
  expect([found.stores.map(({ id }) => id).join(''), found.initial?.id]).toEqual([ids, initial]);
});

test('a store from “my stores” gets its address from the HRM profile', () =>
  expect(storesToCreateIn({ mine: [A, B], ...nothing, profileStores }).stores).toMatchObject([
    { name: 'Velm A', address: '', location: { latitude: 0, longitude: 0 } },
    { address: 'Phố' },
  ]));

const [yesterday, today] = ['2026-06-14', '2026-06-15'];
const shift = (locationId: string, date: string, hours: string, state = 'scheduled') => {
  const [start, end] = hours.split('-');
  return { locationId, date, state, snapshot: { timeMarkers: { start, end } } } as Shift;
};
const at = (clock: string) => Date.parse(`${today}T${clock}:00+07:00`);

test.each<[string, Shift[], string, string, string | undefined]>([
  [
    'a night shift of yesterday that still runs',
    [shift('B', today, '14:00-22:00'), shift('A', yesterday, '22:00-06:00', 'in_progress')],
    '01:00',
    'AB',
    'A',
  ],
  [
    'the next one, once it has ended',
    [shift('A', yesterday, '22:00-06:00', 'completed'), shift('B', today, '14:00-22:00')],
    '09:00',
    'B',
    'B',
  ],
  ['across midnight', [shift('A', today, '06:00-14:00'), shift('B', today, '22:00-06:00')], '23:30', 'AB', 'B'],
  ['all over', [shift('B', today, '12:00-16:00'), shift('A', today, '06:00-10:00')], '20:00', 'AB', 'B'],
  ['cancelled', [shift('A', today, '06:00-14:00', 'cancelled')], '08:00', '', undefined],
  ['without times', [shift('B', today, '-'), shift('A', today, '06:00-14:00')], '05:00', 'AB', 'A'],
  ['none', [], '08:00', '', undefined],
])('the store of today’s shifts: %s', (_case, shifts, clock, ids, defaultId) => {
  const found = todayShiftStores(shifts, at(clock), today, yesterday);
  expect([found.ids.join(''), found.defaultId]).toEqual([ids, defaultId]);
});
