/*
 * Tests the demo's store through whole app restarts: what a refusal leaves alone, what storage
 * keeps, and how older data is upgraded. Each start loads the store as a new module, after placing
 * the given state in storage for it to read. The helpers it returns look at the live state and at
 * the saved text, so the tests can compare the two.
 */
import type * as KeyValueStore from '@/platform/keyValueStore';
import type { MockRecordFields } from './demoModel';
import type * as Store from './useRecruitStore';

const KEY = 'hrm-recruit-mock-storage';
const fields: MockRecordFields = { result: 'dat', reason: '', comment: '', content: '', nextStep: '', photos: [] };

/** Restarts the app, with this state stored on the phone. */
function start(stored?: object) {
  // Clears the loaded modules so that the store is created again. The key-value store is required
  // after this, so that the test and the new store share one instance.
  jest.resetModules();
  const { keyValueStore } = jest.requireActual<typeof KeyValueStore>('@/platform/keyValueStore');
  // The saved value is JSON text that is itself encoded as a JSON string, hence two calls here and
  // two parses in stored. It must be written before the store is required, because the store loads
  // its state while being created.
  if (stored) keyValueStore.setItem(KEY, JSON.stringify(JSON.stringify(stored)));
  const { useRecruitStore } = jest.requireActual<typeof Store>('./useRecruitStore');
  const state = useRecruitStore.getState;
  return {
    state,
    interview: (id: string) => state().data.interviews.find((each) => each.id === id)!,
    stored: () => JSON.parse(JSON.parse(keyValueStore.getItem(KEY) as unknown as string)),
  };
}

test('a refused action returns the reason and leaves the data unchanged', () => {
  const { state } = start();
  const { data } = state();
  expect(state().saveRecord('iv-phuc', fields, 'da-ghi')).toEqual({
    ok: false,
    error: 'Bạn không tham gia buổi này nên không ghi được.',
  });
  const walkIn = { applicationId: 'a-nam', startIso: data.nowIso, place: '', fields, status: 'da-ghi' as const };
  expect(state().recordWalkIn({ ...walkIn, recording: { durationSec: 0, consent: true } }).ok).toBe(false);
  // toBe compares identity, so even an equal copy of the data would fail.
  expect(state().data).toBe(data);
});

test('a restart keeps everything', () => {
  const before = start();
  before.state().saveRecord('iv-chau', fields, 'da-ghi');
  before.state().setMe('dung');
  before.state().setViewState('loi');

  // The saved object still carries its version, so this start loads it without an upgrade.
  const after = start(before.stored());
  after.state().setMe('huong');
  after.state().saveRecord('iv-lan', fields, 'nhap');
  expect(after.interview('iv-chau').records).toHaveLength(1);
  expect(after.interview('iv-lan').records).toMatchObject([{ authorId: 'huong', status: 'nhap' }]);
  expect(after.state().viewState).toBe('loi');
  // The round trip through JSON drops undefined fields, which the saved text can't hold either.
  expect(after.stored().state.data).toEqual(JSON.parse(JSON.stringify(after.state().data)));

  after.state().resetDemo();
  expect(after.interview('iv-chau').records).toEqual([]);
  expect(after.state()).toMatchObject({ meId: 'huong', viewState: 'binh-thuong' });
});

test('older stored data gets what it lacks, keeps what it has, and is saved at once', () => {
  const { data } = JSON.parse(JSON.stringify(start().state()));
  // Takes away what version 1 lacked: the note and recordings of one interview, the title of one
  // application, and the titles and guides. The interviews are also swapped and given lengths of 0
  // and 600, to show that the first is replaced and the second kept.
  const [{ note: _note, recordings: _recordings, ...first }, second] = data.interviews;
  const { titleId: _titleId, ...application } = data.applications[0];
  const { titles: _titles, guides: _guides, ...rest } = data;
  const old = {
    ...rest,
    candidates: [{ id: 'c-an', name: 'Tên đã sửa' }],
    applications: [application],
    interviews: [
      { ...second, durationMin: 0 },
      { ...first, durationMin: 600 },
    ],
  };

  const one = start({ state: { data: old, meId: 'dung' }, version: 1 });
  expect(one.state()).toMatchObject({ meId: 'dung', viewState: 'binh-thuong' });
  expect(one.interview('iv-an')).toMatchObject({ durationMin: 600, note: expect.any(String), recordings: [{}] });
  expect(one.interview('iv-chau').durationMin).toBe(30);
  expect(one.state().data.candidates[0]!.name).toBe('Tên đã sửa');
  expect(one.state().data.applications[0]!.titleId).toBe('phuc-vu-ban');
  // Equal counts show that the missing rows came back and none was doubled. For a plain text
  // value, Object.keys counts its characters.
  expect(Object.values(one.state().data).map((rows) => Object.keys(rows).length)).toEqual(
    Object.values(data as object).map((rows) => Object.keys(rows).length),
  );
  // No action has run since the start, so the upgrade itself must have caused this save.
  expect(one.stored().version).toBe(3);

  // Neither version has an upgrade, so the old data is dropped: the signed-in person is huong
  // again, and all 22 seed candidates are there.
  for (const version of [0, 4]) {
    const other = start({ state: { data: old, meId: 'dung' }, version });
    expect(other.stored().state).toMatchObject({ meId: 'huong', data: { candidates: { length: 22 } } });
  }
});
