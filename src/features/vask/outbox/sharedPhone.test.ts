/*
 * Plays twelve random but repeatable stories of a shared phone against a test back end, then
 * compares what the service holds with a model kept alongside. A step may tap, restart the app,
 * switch cook or start a pass, while requests go through overBadNetwork, which refuses them, loses
 * their answers or lets them through. The model (results, photos, taps, isReported) changes before
 * work is sent and is undone if sendOrQueue rejects. A restart loads the outbox modules afresh,
 * but storage, HTTP client, query cache and sign-in stay the same objects. run marks the living
 * app: requests started under an older one never settle.
 */
import { AxiosError, getAdapter, type AxiosAdapter, type AxiosResponse } from 'axios';
import { placeTask, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import * as keyValueStore from '@/platform/keyValueStore';
import * as httpClients from '@/services/apis/httpClients';
import * as query from '@/services/query/queryClient';
import * as storage from '@/services/storage';
import * as auth from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import type { TaskWork } from './taskWork';

// Two cooks share a phone in a cellar. The network comes and goes, answers get lost, the app is killed at any moment,
// and the phone changes hands. In the end the service must have each cook's work exactly once and under their name.

const mockSendFile = jest.fn();
jest.mock('@/platform/files', () => ({
  fileExists: async () => true,
  keepFile: async (uri: string) => uri,
  dropKeptFile: async () => {},
  // Wrapped instead of passed on directly: jest.mock is hoisted above the const, so mockSendFile
  // may be looked up only when a file is sent.
  sendFile: (...request: unknown[]) => mockSendFile(...request),
}));
// Its timers would outlive the test.
jest.mock('@/utils/withTimeout', () => ({ withTimeout: (_limit: number, work: () => unknown) => work() }));
const mockToast = jest.fn();
jest.mock('@/platform/toast', () => ({ showToast: mockToast }));

const { vaskApiClient } = httpClients;
/**
 * Handed to each new run as they are. The outbox's own modules aren't listed, so they are loaded
 * again and lose what they held in memory, as in a killed app.
 */
const shared = {
  '@/platform/keyValueStore': keyValueStore,
  '@/services/apis/httpClients': httpClients,
  '@/services/query/queryClient': query,
  '@/services/storage': storage,
  '@/stores/useAuthStore': auth,
};
type Outbox = typeof import('./vaskOutbox');
type Sending = typeof import('./sendOrQueue');

let random: (below: number) => number;
let isBad = false;
let run: object | undefined = {};
const under = new Set<Promise<unknown>>();

/**
 * Stands for code of a killed app: whatever awaits this promise doesn't continue.
 */
const never = () => new Promise<never>(() => {});
const settled = () => new Promise((done) => setTimeout(done, 5));

/** Restarts the app with only what the phone has stored. Requests of the previous run never get an answer. */
async function startApp() {
  // Without a run, new requests hang and those in flight hang once they settle, so the old app
  // can't act on an answer while it is being shut down.
  run = undefined;
  // Wait until the requests of the previous run have arrived or failed.
  await Promise.allSettled(under);
  await settled();
  run = {};
  jest.resetModules();
  // Must come before the requires below: they would otherwise load second copies of the store,
  // client and storage, which this test doesn't control.
  for (const [path, module] of Object.entries(shared)) jest.doMock(path, () => module);
  return { ...jest.requireActual<Outbox>('./vaskOutbox'), ...jest.requireActual<Sending>('./sendOrQueue') };
}

async function overBadNetwork<Answer>(request: () => Promise<Answer>, failure: (status?: number) => unknown) {
  const own = run;
  if (!own) return never();
  // On a bad network, 0 gives a 503, 1 a 429, and 2 or 3 no answer; in these cases the request
  // isn't made. With 4 or 5 it is made and its answer lost, and 6 to 8 succeed. A good network is
  // 9, which draws no random number.
  const fate = isBad ? random(9) : 9;
  const sent = fate < 4 ? Promise.reject(failure([503, 429][fate])) : request();
  under.add(sent);
  try {
    const answer = await sent;
    // The service has handled the request by now, but the sender sees the same failure as if it
    // had never arrived. Sending blindly again would double the work.
    if (fate < 6) throw failure();
    return own === run ? answer : await never();
  } catch (error) {
    throw own === run ? error : await never();
  } finally {
    under.delete(sent);
  }
}

beforeAll(async () => {
  await startBackEnd();
  // Taken before the replacement below, so that the wrapper calls the real adapter and not itself.
  const send = getAdapter(vaskApiClient.defaults.adapter);
  const adapter: AxiosAdapter = (config) =>
    overBadNetwork(
      () => send(config),
      (status) =>
        new AxiosError('', '', config, null, status ? ({ status, data: {}, headers: {} } as AxiosResponse) : undefined),
    );
  vaskApiClient.defaults.adapter = adapter;
  mockSendFile.mockImplementation((url: string) =>
    overBadNetwork(
      async () => ({ status: (await fetch(url, { method: 'PUT', body: 'photo' })).status, body: '' }),
      () => new Error('No network'),
    ),
  );
});
afterAll(stopBackEnd);

const COOKS = [1, 3];
const isPhoto = (type: string) => type === 'photo';
const second = (at: string) => Math.floor(Date.parse(at) / 1000);

async function signIn(cook: number): Promise<void> {
  await signInAs(cook);
  const user = { id: cook, full_name: `Cook ${cook}` };
  auth.useAuthStore.setState({ accessToken: `${cook}`, isAuthorized: true, user: user as never });
}

const read = async (taskId: string): Promise<VaskTask> =>
  (await vaskApiClient.get<{ data: VaskTask }>(`/v1/cong-viec/${taskId}`)).data.data;

test.each(Array.from({ length: 12 }, (_, seed) => seed + 1))('all work arrives once, random run %i', async (seed) => {
  let state = seed * 7919;
  // A multiplicative generator, so a seed replays the same draws. The product stays below 2^53 and
  // is therefore exact. Run 1 starts at 7919, which becomes 382258049; shifted by 4 bits that is
  // 23891128, so a first random(4) gives 0. The argument must not be 0, as the remainder would be
  // NaN.
  random = (below) => ((state = (state * 48271) % 2147483647) >> 4) % below;
  isBad = false;
  mockToast.mockClear();
  await resetBackEnd();
  await storage.clearAll();
  await signIn(COOKS[0]!);
  const names = ['Vệ sinh bếp nướng', 'Kiểm tra nhiệt độ kho lạnh'];
  const tasks = await Promise.all(
    COOKS.flatMap((cook) =>
      names.map(async (name) => {
        const task = await read(await placeTask({ name, doer: cook, more: { handedOver: true } }));
        // taps counts the results that the service must have recorded, including replaced ones;
        // beingSent counts the calls that haven't settled yet.
        return { cook, task, isReported: false, taps: 0, beingSent: 0 };
      }),
    ),
  );
  type Own = (typeof tasks)[number];
  /** What the service must have in the end, unless refused: the last result of each item, and every photo. */
  const results = new Map<string, TaskWork & { operation: 'record_result' }>();
  const photos: { taskId: string; itemId: string; at: number }[] = [];

  let app = await startApp();
  let cook = COOKS[0]!;
  // Starts an hour back so that no work is dated in the future: 50 steps add at most 50 × 7999 ms,
  // less than seven minutes.
  let now = Date.now() - 3_600_000;
  /** Sometimes the cook doesn't wait for the answer: they leave the task, hand the phone on or close the app. */
  const act = async (own: Own, work: TaskWork, undo: () => void) => {
    own.beingSent++;
    const sending = app
      .sendOrQueue(work)
      .catch(undo)
      .then(() => void own.beingSent--);
    // Waits in two cases of three. Otherwise the next step overlaps with this call, and undo may
    // run much later.
    if (random(3)) await sending;
  };
  const restart = async () => {
    app = await startApp();
    // Calls of the ended run may never settle, so their count would otherwise block the report of
    // the task for good.
    for (const each of tasks) each.beingSent = 0;
  };

  for (let step = 0; step < 50; step++) {
    isBad = random(4) > 0;
    const mine = tasks.filter((each) => each.cook === cook && !each.isReported);
    // With no open task left, random(1) gives index 0, which is undefined in an empty list, and
    // the step does no work.
    const own = mine[random(mine.length || 1)];
    // Some taps fall into the same second.
    now += random(3) ? 1000 + random(5000) : random(400);
    const actedAt = new Date(now).toISOString();
    const choice = random(12);
    if (choice === 0) await restart();
    else if (choice === 1) await signIn((cook = COOKS[random(2)]!));
    else if (choice === 2) void app.flushVaskOutbox();
    else if (own) {
      const taskId = own.task.id;
      const item = own.task.checklist[random(3)]!;
      // A task can be reported once each item has a result and, where one is required, a photo.
      // Both are looked up in the model, not at the service, because the work may still be waiting
      // on the phone.
      const isFull = own.task.checklist.every(
        ({ id, requiredEvidenceTypes }) =>
          results.has(taskId + id) &&
          (!requiredEvidenceTypes.some(isPhoto) ||
            photos.some((photo) => photo.taskId === taskId && photo.itemId === id)),
      );
      // While a call is unsettled it may still be refused and undone, and the report would then be
      // sent for an incomplete task.
      if (isFull && !own.beingSent) {
        // Set before sending, so that later steps leave this task alone; a refusal opens it again.
        own.isReported = true;
        await act(own, { taskId, operation: 'complete_task', payload: {}, actedAt }, () => (own.isReported = false));
      } else if (item.requiredEvidenceTypes.some(isPhoto) && random(2)) {
        // Together with the second added afterwards, this gives the photo a second of its own. The
        // final check tells photos apart by that second: one at 12:00:01.300 is followed by work
        // from 12:00:02.300 at the earliest.
        now += 1000;
        const at = new Date(now).toISOString();
        const file = { uri: `file:///${now}.jpg`, name: `${now}.jpg`, mimeType: 'image/jpeg' };
        const payload = { checklistItemId: item.id, type: 'photo', file };
        const photo = { taskId, itemId: item.id, at: second(at) };
        photos.push(photo);
        await act(own, { taskId, operation: 'submit_evidence', payload, actedAt: at }, () =>
          photos.splice(photos.indexOf(photo), 1),
        );
        now += 1000;
      } else {
        // Differs from the item's previous value, so a lost or overtaken result shows up in the
        // end. Measurements run from -10 in step 0 to 14.5 in step 49; the others alternate,
        // beginning with passed.
        const value =
          item.type === 'measurement'
            ? { measuredValue: step / 2 - 10 }
            : { passed: !isPassed(results.get(taskId + item.id)?.payload) };
        const payload = { checklistItemId: item.id, ...value };
        const work = { taskId, operation: 'record_result', payload, actedAt } as const;
        const before = results.get(taskId + item.id);
        results.set(taskId + item.id, work);
        own.taps++;
        await act(own, work, () => {
          own.taps--;
          // A newer tap may have replaced this result while it was being sent. The refusal then
          // mustn't bring back the value from before.
          if (results.get(taskId + item.id) !== work) return;
          if (before) results.set(taskId + item.id, before);
          else results.delete(taskId + item.id);
        });
      }
    }
    // Gives background passes up to 7 ms to get ahead, so that they interleave with the next steps
    // in different ways.
    if (random(2)) await new Promise((done) => setTimeout(done, random(8)));
  }

  // The network is back. Each cook signs in, and their waiting work is sent.
  isBad = false;
  await restart();
  for (const each of COOKS) {
    await signIn(each);
    await app.flushVaskOutbox();
  }
  expect(await app.ensureVaskOutboxLoaded()).toEqual([]);
  // Refusals in a pass are shown as toasts. None may occur, since the model would still count that
  // work as accepted.
  expect(mockToast.mock.calls).toEqual([]);

  for (const { cook: doer, task, isReported, taps } of tasks) {
    await signIn(doer);
    const held = await read(task.id);
    const done = (begin: string) => held.history!.filter(({ description }) => description.startsWith(begin)).length;
    // The history shows what the status can't: a report that was sent twice would count 2 here.
    expect([held.status, done('Báo xong')]).toEqual(isReported ? ['pending_approval', 1] : ['in_progress', 0]);
    // Counts replaced results as well, so both a skipped one and one recorded twice are noticed,
    // even if the last value is right.
    expect(done('Ghi kết quả')).toBe(taps);
    for (const { id, outcome, evidences } of held.checklist) {
      const last = results.get(task.id + id);
      // An item without a result in the model must have none at the service either; null and
      // undefined count as the same.
      expect(outcome ?? undefined).toEqual(last && expect.objectContaining(withoutId(last.payload)));
      if (last)
        expect([outcome!.recordedBy.id, second(outcome!.actedAt)]).toEqual([task.assignee!.id, second(last.actedAt)]);
      // Evidence without an address has no photo to show, so it doesn't count as arrived.
      const arrived = evidences.filter(({ url }) => url);
      for (const { at } of photos.filter((photo) => photo.taskId === task.id && photo.itemId === id))
        expect(arrived.filter(({ actedAt }) => second(actedAt) === at)).toHaveLength(1);
      expect(arrived.every(({ submittedBy }) => submittedBy.id === task.assignee!.id)).toBe(true);
    }
  }
});

const isPassed = (result?: object) => !!result && 'passed' in result && result.passed;
const withoutId = ({ checklistItemId: _id, ...value }: { checklistItemId: string }) => value;
