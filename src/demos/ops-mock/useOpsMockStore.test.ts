/*
 * Checks the demo store from the outside: how actions move its clock and set messages, and what
 * survives a restart. `start` loads the store's module anew, optionally over prepared storage, and
 * returns readers for the live state and the stored text. Storage has to be filled before the
 * module loads, because the store reads it while it is being created.
 */
import type * as KeyValueStore from '@/platform/keyValueStore';
import type * as Model from '.';

const KEY = 'ops-tasks-mock-storage';

/** Starts the app with the given data in the phone's storage. */
function start(stored?: object) {
  // Without this the second `start` of a test would get the store that is already in memory, and
  // nothing would be read back.
  jest.resetModules();
  const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
  // Encoded twice, to match the two rounds of parsing in `stored` below.
  if (stored) keyValueStore.setItem(KEY, JSON.stringify(JSON.stringify(stored)));
  const { useOpsMockStore, findTask } = jest.requireActual<typeof Model>('.');
  const state = () => useOpsMockStore.getState();
  return {
    state,
    task: (id: string) => findTask(state().data, id)!,
    clock: () => state().data.nowIso.slice(11, 16),
    stored: () => JSON.parse(JSON.parse(keyValueStore.getItem(KEY) as unknown as string)),
  };
}

test('an action moves the clock by a minute even if it has no effect, but not if it is refused or changes roles', () => {
  const { state, clock } = start();
  state().claimTask('CV-02');
  expect(clock()).toBe('03:31');
  expect(state().lastMessage).toBe('Việc đã có người nhận — Trần Văn Lộc đang giữ.');
  state().returnTask('CV-06');
  expect([clock(), state().lastMessage]).toEqual(['03:32', null]);

  const { data } = state();
  // A refused result must leave the very same `data` object in place, hence `toBe` below.
  const answer = state().recordStepResult('CV-21', { stepId: 'CV-21-dv-1', verdict: 'dat' });
  expect(state().lastMessage).toBe(answer.rejected);
  expect(state().data).toBe(data);
  state().toggleDutyManager();
  state().toggleRole('giao-viec');
  expect(clock()).toBe('03:32');
});

test('returning a claimed task shows a message', () => {
  const { state } = start();
  state().claimTask('CV-21');
  state().returnTask('CV-21');
  expect(state().lastMessage).toBe('Đã trả việc về danh sách Chưa ai nhận.');
});

test('a restart on the same day keeps the scenario', () => {
  const before = start();
  before.state().claimTask('CV-21');
  before.state().toggleDutyManager();
  before.state().toggleRole('nghiem-thu');

  // `before.stored()` is evaluated before `start` resets the modules, so it still reads the first
  // run's storage.
  const after = start(before.stored());
  after.state().claimTask('CV-22');
  expect([after.task('CV-21').ownerId, after.task('CV-22').ownerId]).toEqual(['NV-01', 'NV-01']);
  expect(after.state().data.shift.hasDutyManager).toBe(false);
  expect(after.state().roles).not.toContain('nghiem-thu');
  expect(after.stored().state.data).toEqual(JSON.parse(JSON.stringify(after.state().data)));
});

test('stored data of another day or version is replaced by a new scenario, which is stored at once', () => {
  const { stored: read } = start();
  const { state, version } = read();
  const yesterday = { ...state, data: { ...state.data, shift: { startIso: '2020-01-01T06:00:00+07:00' } } };

  const nextDay = start({ state: yesterday, version });
  expect(nextDay.state().lastMessage).toBe('Đã đặt lại dữ liệu demo.');
  expect(nextDay.stored().state.data.tasks).toHaveLength(23);

  // Same day but version 7, so the migration replaces the empty roles with all five and leaves no
  // message, unlike a change of day.
  const older = start({ state: { ...state, roles: [] }, version: 7 });
  expect(older.state()).toMatchObject({ lastMessage: null, roles: { length: 5 } });
  expect(older.stored().version).toBe(8);
});
