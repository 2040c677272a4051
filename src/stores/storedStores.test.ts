/*
 * Checks what stores and settings make of data that was on the device before the app started.
 * `start` writes raw text, loads one module afresh and hands back its exports with a reader for
 * the raw text, so a test can compare the state in memory with what was really written. The tests
 * of the starred and finished dishes, team access and store choice await nothing: stored data must
 * be there once the module is loaded, and a change must be written when its call returns.
 */
import type * as KeyValueStore from '@/platform/keyValueStore';
import type * as ProcessAssistantSettings from './processAssistantSettings';
import type * as TeamAccess from './useHrmTeamAccessMemory';
import type * as LocalDone from './useLocalDoneItemsStore';
import type * as Settings from './useProcessAssistantSettingsStore';
import type * as Priority from './useProcessPriorityStore';
import type * as StoreSelection from './useVaskStoreSelection';

/** Starts the app again with `stored` on the device. */
function start<Module extends object>(file: string, stored: Record<string, string> = {}) {
  // Everything required after this is a new instance, so the key-value store filled here is the
  // one that the tested module gets.
  jest.resetModules();
  const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
  Object.entries(stored).forEach(([key, text]) => keyValueStore.setItem(key, text));
  return { ...jest.requireActual<Module>(file), read: (key: string) => keyValueStore.getItem(key) };
}
/**
 * The inner text is the envelope, the outer call makes a JSON string of it. `state` must stay
 * before `version`, because the tests compare the whole text.
 */
const envelope = (state: object) => JSON.stringify(JSON.stringify({ state, version: 0 }));
const day = 86_400_000;

describe('starred dishes', () => {
  const key = 'process-priority-storage';

  test('dishes are still starred after a restart', () => {
    const { useProcessPriorityStore, read } = start<typeof Priority>('./useProcessPriorityStore', {
      [key]: envelope({ priorityIds: ['1', '2'] }),
    });
    const { togglePriority } = useProcessPriorityStore.getState();
    // Ids are given as numbers but kept as text: 3 is added to make '1', '2', '3', then 1 finds
    // the stored '1' and removes it.
    togglePriority(3);
    togglePriority(1);
    expect(useProcessPriorityStore.getState().priorityIds).toEqual(['2', '3']);
    expect(read(key)).toBe(envelope({ priorityIds: ['2', '3'] }));
  });
});

describe('dishes finished on the device', () => {
  const key = 'local_done_order_detail_ids';

  test('finished dishes are added to the stored ones, and confirmed ones are removed', () => {
    const { useLocalDoneItemsStore, read } = start<typeof LocalDone>('./useLocalDoneItemsStore', {
      [key]: envelope({ pendingIds: [1, 2] }),
    });
    const { addPending, removeSynced, getPending } = useLocalDoneItemsStore.getState();
    // '12' and 12 are one dish and become the number 12, while 'A7' can't be a number and stays
    // text. The list is then 1, 2, 12, 'A7', from which '1' removes the number 1.
    addPending(['12', 12, 'A7']);
    removeSynced(['1']);
    expect(getPending()).toEqual([2, 12, 'A7']);
    removeSynced(['12']);
    expect(read(key)).toBe(envelope({ pendingIds: [2, 'A7'] }));
  });

  // Each text breaks at another place: a string that holds no JSON, nothing at all, an object
  // without the list, JSON that is cut off, and a proper envelope whose field is no list.
  test.each(['"plain"', 'null', '{"state":{}}', '[1', envelope({ pendingIds: 'x' })])(
    'unreadable stored dishes count as none: %s',
    (text) => {
      const { useLocalDoneItemsStore } = start<typeof LocalDone>('./useLocalDoneItemsStore', { [key]: text });
      useLocalDoneItemsStore.getState().addPending([3]);
      expect(useLocalDoneItemsStore.getState().pendingIds).toEqual([3]);
    },
  );
});

describe('remembered team access', () => {
  const key = 'hrm_team_access_memory';

  test('the same team access is stored once a day, a changed one at once', () => {
    const { useHrmTeamAccessMemory, read } = start<typeof TeamAccess>('./useHrmTeamAccessMemory', {
      [key]: JSON.stringify({
        1: { hasTeam: true, savedAt: 5 },
        2: { hasTeam: 'yes', savedAt: 5 },
        3: { hasTeam: true },
      }),
    });
    const { remember, clear } = useHrmTeamAccessMemory.getState();
    // Entries 2 and 3 are dropped, one for a `hasTeam` that is no boolean, the other for its
    // missing `savedAt`. The write for user 4 therefore stores only 1 and 4.
    remember(4, false, 10);
    expect(JSON.parse(read(key)!)).toEqual({ 1: { hasTeam: true, savedAt: 5 }, 4: { hasTeam: false, savedAt: 10 } });
    // One millisecond less than a day after `savedAt` 5 the entry keeps its time; at exactly a day
    // it gets the new one.
    remember('1', true, 5 + day - 1);
    expect(useHrmTeamAccessMemory.getState().byUser[1]!.savedAt).toBe(5);
    remember('1', true, 5 + day);
    expect(useHrmTeamAccessMemory.getState().byUser[1]!.savedAt).toBe(5 + day);
    // A different answer doesn't wait for the day to pass: it is taken even with time 6, which is
    // before the saved one.
    remember('1', false, 6);
    expect(useHrmTeamAccessMemory.getState().byUser[1]).toEqual({ hasTeam: false, savedAt: 6 });
    clear();
    expect([useHrmTeamAccessMemory.getState().byUser, read(key)]).toEqual([{}, null]);
  });
});

test('choosing a store keeps the choices of other users', () => {
  const key = 'vask_store_by_user';
  const { useVaskStoreSelection, read } = start<typeof StoreSelection>('./useVaskStoreSelection', {
    [key]: JSON.stringify({ 1: 'a', 2: 'b' }),
  });
  useVaskStoreSelection.getState().rememberForUser(1, 'c');
  expect(useVaskStoreSelection.getState().lastByUser).toEqual({ 1: 'c', 2: 'b' });
  expect(JSON.parse(read(key)!)).toEqual({ 1: 'c', 2: 'b' });
});

describe('kitchen assistant settings', () => {
  const key = 'process_assistant_settings_v1';

  test('missing and empty settings have their defaults', async () => {
    // `presentFields` leaves out the null, so the default `true` isn't overwritten by it.
    const { ProcessAssistantSettingsService: service } = start<typeof ProcessAssistantSettings>(
      './processAssistantSettings',
      { [key]: JSON.stringify({ groupBy: '2', notifyNewDishEnabled: null }) },
    );
    expect(await service.load()).toMatchObject({
      groupBy: '2',
      quickCompleteEnabled: false,
      notifyNewDishEnabled: true,
    });
  });

  test('two updates of the settings at the same time both take effect', async () => {
    const { useProcessAssistantSettingsStore, read } = start<typeof Settings>('./useProcessAssistantSettingsStore', {
      [key]: JSON.stringify({ autoTransferThreshold: 12 }),
    });
    const { load, update } = useProcessAssistantSettingsStore.getState();
    // The calls start together on purpose. If both updates read the settings before either wrote,
    // the later write would lose the other's field.
    await Promise.all([load(), update({ groupBy: '2' }), update({ ttsSpeed: '1' })]);
    const expected = { autoTransferThreshold: 12, groupBy: '2', ttsSpeed: '1' };
    expect(JSON.parse(read(key)!)).toMatchObject(expected);
    expect(useProcessAssistantSettingsStore.getState()).toMatchObject({ ...expected, isInitialized: true });
  });

  test('the settings are read from the device again after three seconds', async () => {
    // The first load is stamped with time 0. At 2999 the record is younger than `FRESH_FOR` and
    // used again; at 3000 it no longer is, and storage is read.
    jest.useFakeTimers({ now: 0 });
    const { ProcessAssistantSettingsService: service } = start<typeof ProcessAssistantSettings>(
      './processAssistantSettings',
      { [key]: '{}' },
    );
    await service.load();
    // No module reset has happened since `start`, so this is the service's own store, changed
    // without the service knowing.
    const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
    keyValueStore.setItem(key, JSON.stringify({ ttsMode: '2' }));
    jest.setSystemTime(2999);
    expect((await service.load()).ttsMode).toBe('1');
    jest.setSystemTime(3000);
    expect((await service.load()).ttsMode).toBe('2');
    jest.useRealTimers();
  });
});
