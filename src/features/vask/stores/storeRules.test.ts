/*
 * Checks which store a screen starts with, from three sources: what is known of a manager's
 * stores, the stores in the HRM profile, and the shifts of today and yesterday. Most cases are
 * rows of a table that name only the facts that matter, while the test fills in the rest as
 * undefined. The expected ids thus show which source wins over which.
 */
import type { VaskStore } from '@/utils/vask/operationRecords';
import type { Shift } from '../../hrm/shifts/shiftsApi';
import { selectedStoreId, storesToCreateIn, toProfileStore } from './storeRules';
import { todayShiftStores } from './todayShiftStores';

const store = (id: string, primary = false): VaskStore => ({ id, code: id, name: `Velm ${id}`, primary });
/**
 * Only A is a main store. Lists that put B first thereby tell "my main store" from "my first
 * store".
 */
const [A, B] = [store('A', true), store('B')];
const nothing = { chosen: undefined, remembered: undefined };

// `mine` is undefined while the stores are loading, and empty if there are none. A chosen,
// remembered or picked store must be in `mine` once that has loaded, but the route's store needn't
// be: R wins without being in the list.
test.each<[string, Partial<Parameters<typeof selectedStoreId>[0]>, string | undefined]>([
  ['my first store if the chosen one isn’t mine', { mine: [B], chosen: 'X' }, 'B'],
  ['the home store if I have no stores, even if one is chosen', { mine: [], chosen: 'X', home: 'H' }, 'H'],
  ['the chosen one while my stores are loading', { chosen: 'X', remembered: 'B', home: 'H' }, 'X'],
  ['the remembered one while my stores are loading and none is chosen', { remembered: 'B', home: 'H' }, 'B'],
  ['the remembered one if the chosen one is no longer mine', { mine: [A, B], chosen: 'X', remembered: 'B' }, 'B'],
  ['my main store if none is chosen', { mine: [B, A] }, 'A'],
  ['none if nothing is known', {}, undefined],
  ['the one that the route names, before a chosen one', { mine: [A, B], chosen: 'A', route: 'R' }, 'R'],
  ['the one picked on the screen, before the one that the route names', { mine: [A, B], route: 'R', picked: 'B' }, 'B'],
  ['the one that the route names if the picked one is no longer mine', { mine: [A], route: 'R', picked: 'B' }, 'R'],
])('the store of a manager’s screen: %s', (_case, known, expected) =>
  expect(
    selectedStoreId({ mine: undefined, ...nothing, route: undefined, picked: undefined, home: undefined, ...known }),
  ).toBe(expected),
);

const profileStores = [
  toProfileStore({ id: 'H', name: 'Nhà' }),
  toProfileStore({ id: 'B', name: 'B', address: 'Phố' }),
];

// The two strings are the ids on offer, in order, and the preselected id. With `mine` empty or
// undefined, the stores of the profile are offered instead. In the last case X still outranks the
// remembered B although it isn't on offer, so the first store H is taken.
test.each<[string, Partial<Parameters<typeof storesToCreateIn>[0]>, string, string]>([
  ['the remembered one', { mine: [A, B], remembered: 'B' }, 'AB', 'B'],
  ['the chosen one, before the remembered one', { mine: [A, B], remembered: 'B', chosen: 'A' }, 'AB', 'A'],
  ['my main store if the chosen one isn’t mine', { mine: [B, A], chosen: 'X' }, 'BA', 'A'],
  ['the remembered one from the profile if I have no stores', { mine: [], remembered: 'B' }, 'HB', 'B'],
  [
    'the profile’s first store if the chosen one isn’t in it, even if one is remembered',
    { chosen: 'X', remembered: 'B' },
    'HB',
    'H',
  ],
])('the store preselected on a creation screen: %s', (_case, known, ids, initial) => {
  const found = storesToCreateIn({ mine: undefined, ...nothing, profileStores, ...known });
  expect([found.stores.map(({ id }) => id).join(''), found.initial?.id]).toEqual([ids, initial]);
});

// B is in the profile and takes its address from there. A isn't, so its address is empty and its
// coordinates are 0.
test('a store from “my stores” gets its address from the HRM profile', () =>
  expect(storesToCreateIn({ mine: [A, B], ...nothing, profileStores }).stores).toMatchObject([
    { name: 'Velm A', address: '', location: { latitude: 0, longitude: 0 } },
    { address: 'Phố' },
  ]));

const [yesterday, today] = ['2026-06-14', '2026-06-15'];
/**
 * `hours` is written as start-end, and an end before the start means the next morning. A lone '-'
 * splits into two empty strings, which makes a shift without times.
 */
const shift = (locationId: string, date: string, hours: string, state = 'scheduled') => {
  const [start, end] = hours.split('-');
  return { locationId, date, state, snapshot: { timeMarkers: { start, end } } } as Shift;
};
/**
 * The offset is written out so that the result doesn't depend on the time zone of the machine. The
 * clock time is on `today`, so 01:00 falls within the night shift that began at 22:00 yesterday.
 */
const at = (clock: string) => Date.parse(`${today}T${clock}:00+07:00`);

// The ids come out by start time, not in the order given: in the first case B is passed first, yet
// 'AB' is expected, as A began the evening before. A cancelled shift adds no store, and neither
// does yesterday's once it is completed. At 20:00, with both shifts over, B is preselected because
// it ended last, at 16:00.
test.each<[string, Shift[], string, string, string | undefined]>([
  [
    'that of yesterday’s night shift while it is in progress',
    [shift('B', today, '14:00-22:00'), shift('A', yesterday, '22:00-06:00', 'in_progress')],
    '01:00',
    'AB',
    'A',
  ],
  [
    'that of the next shift once last night’s has ended',
    [shift('A', yesterday, '22:00-06:00', 'completed'), shift('B', today, '14:00-22:00')],
    '09:00',
    'B',
    'B',
  ],
  [
    'that of a shift across midnight while it is in progress',
    [shift('A', today, '06:00-14:00'), shift('B', today, '22:00-06:00')],
    '23:30',
    'AB',
    'B',
  ],
  [
    'that of the last shift if all are over',
    [shift('B', today, '12:00-16:00'), shift('A', today, '06:00-10:00')],
    '20:00',
    'AB',
    'B',
  ],
  ['none if the only shift is cancelled', [shift('A', today, '06:00-14:00', 'cancelled')], '08:00', '', undefined],
  [
    'that of the first shift with times',
    [shift('B', today, '-'), shift('A', today, '06:00-14:00')],
    '05:00',
    'AB',
    'A',
  ],
  ['none without a shift', [], '08:00', '', undefined],
])('the store preselected from today’s shifts: %s', (_case, shifts, clock, ids, defaultId) => {
  const found = todayShiftStores(shifts, at(clock), today, yesterday);
  expect([found.ids.join(''), found.defaultId]).toEqual([ids, defaultId]);
});
