/*
 * Checks how work is sent, queued, retried, dropped or questioned. Network calls, file functions,
 * toasts and alerts are mocks, while the outbox, the query cache and the sign-in store run as they
 * are. Tests either tap through sendOrQueue or fill the queue with enqueueVaskOutboxItem, run a
 * pass with flushVaskOutbox, and then look at the mocks' calls, the waiting items and the cached
 * task. The queue lives in its module and is shared by the tests, so each must leave only work
 * that the passes in afterEach can send.
 */
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { Alert } from 'react-native';
import { dropKeptFile, fileExists, keepFile } from '@/platform/files';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { getItem, setItem, STORAGE_KEYS } from '@/services/storage';
import { forgetPerson } from '@/stores/sessionData';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { EvidenceUploadError, submitEvidence } from '../data/evidenceApi';
import * as api from '../data/tasksApi';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { QUEUED, sendOrQueue } from './sendOrQueue';
import type { TaskWork } from './taskWork';
import {
  enqueueVaskOutboxItem,
  ensureVaskOutboxLoaded,
  flushVaskOutbox,
  getVaskOutboxSnapshot,
  subscribeVaskOutbox,
} from './vaskOutbox';

jest.mock('@/platform/files', () => ({ dropKeptFile: jest.fn(), fileExists: jest.fn(), keepFile: jest.fn() }));
jest.mock('@/platform/toast');
// Replaces the whole library: anything but Alert is undefined for the modules loaded here.
jest.mock('react-native', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('../data/tasksApi');
// The error class stays the real one, so that instanceof works on the errors which the tests
// throw; only the request is mocked.
jest.mock('../data/evidenceApi', () => ({
  EvidenceUploadError:
    jest.requireActual<typeof import('../data/evidenceApi')>('../data/evidenceApi').EvidenceUploadError,
  submitEvidence: jest.fn(),
}));

const record = jest.mocked(api.recordChecklistItemResult);
const read = jest.mocked(api.getTaskDetail);
const complete = jest.mocked(api.completeTask);
const submit = jest.mocked(submitEvidence);
const ok = { data: { data: null } } as never;
/**
 * Has no status, which is what sets a lost connection apart from a refusal such as 409 or 422.
 */
const noAnswer = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };
/**
 * Sets what the service holds from now on, until the next call; null means that it has no such
 * task.
 */
const answers = (task: VaskTask | null) => read.mockResolvedValue({ data: { data: task } } as never);

/**
 * The 400 ms matter: the service's times in these tests are whole seconds, so 17:00:00+07:00 is
 * slightly earlier than this moment and yet the same second.
 */
const actedAt = '2026-06-15T10:00:00.400Z';
const result = (checklistItemId: string, passed = true): TaskWork => ({
  taskId: 'task-1',
  operation: 'record_result',
  payload: { checklistItemId, passed },
  actedAt,
});
const report: TaskWork = { taskId: 'task-1', operation: 'complete_task', payload: {}, actedAt };
const photo: TaskWork = {
  taskId: 'task-1',
  operation: 'submit_evidence',
  payload: {
    checklistItemId: 'item-1',
    type: 'photo',
    file: { uri: 'file:///cache/1.jpg', name: '1.jpg', mimeType: 'image/jpeg' },
  },
  actedAt,
};

const taskKey = vaskTaskDetailKeys.detail('task-1');

/** Waits until a pass that was started in the background has ended. */
const passEnds = () => new Promise((done) => setTimeout(done, 5));

const signIn = (id: number) =>
  useAuthStore.setState({ accessToken: `${id}`, isAuthorized: true, user: { id, full_name: `Cook ${id}` } as never });
const waiting = () => getVaskOutboxSnapshot().map(({ operation, attempts }) => [operation, attempts]);
/**
 * Lists attempts in call order, including those that were refused or got no answer.
 */
const sentItems = () => record.mock.calls.map(([{ checklistItemId }]) => checklistItemId);

beforeEach(async () => {
  // Also drops implementations and unused one-time answers of the previous test, so the defaults
  // have to be set again below.
  jest.resetAllMocks();
  queryClient.clear();
  signIn(1);
  record.mockResolvedValue(ok);
  complete.mockResolvedValue(ok);
  submit.mockResolvedValue({ data: { data: { id: 'e9' } } } as never);
  jest.mocked(fileExists).mockResolvedValue(true);
  jest.mocked(keepFile).mockImplementation(async (_uri, name) => `file:///kept/${name}`);
  jest.mocked(dropKeptFile).mockResolvedValue();
  answers(vaskTask());
});
afterEach(async () => {
  // The test may have left this mock failing, which would keep its items in the queue.
  record.mockResolvedValue(ok);
  // Work goes out only in the session of the person who did it, so it takes a pass for each of
  // them to empty the queue.
  for (const person of [1, 2]) {
    signIn(person);
    await flushVaskOutbox();
  }
  expect(getVaskOutboxSnapshot()).toEqual([]);
  queryClient.clear();
});

// Needs a queue that hasn't been loaded yet, so it has to run before the tests that use the queue.
test('loads the stored queue and notifies listeners; until then every snapshot is the same empty list', async () => {
  const left = { ...result('i0'), id: 'old', enqueuedAt: actedAt, attempts: 2 };
  const sent = { ...photo, id: 'sent', enqueuedAt: actedAt, attempts: 0, isRemoved: true };
  await setItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX, [left, sent]);
  // Compares references: useSyncExternalStore would render again and again if each call made a new
  // list.
  expect(getVaskOutboxSnapshot()).toBe(getVaskOutboxSnapshot());
  const listener = jest.fn();
  const stop = subscribeVaskOutbox(listener);
  // The item marked as removed isn't part of the queue, although it was stored.
  expect(await ensureVaskOutboxLoaded()).toEqual([left]);
  expect(listener).toHaveBeenCalledTimes(1);
  stop();
  // The app was closed before the file of a sent photo was deleted.
  expect(dropKeptFile).toHaveBeenCalledWith('file:///cache/1.jpg');
  // An item from an older version names nobody: it counts as the signed-in person's.
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['i0']);
  expect(await getItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX)).toEqual([]);
});

test('a refused item is removed and its reason shown, and the others arrive in order', async () => {
  for (const id of ['i1', 'i2', 'i3']) await enqueueVaskOutboxItem(result(id));
  // Only i2 is refused. A refusal is final for that item and mustn't stop i3, unlike a missing
  // answer, which ends the pass.
  record.mockImplementation(async ({ checklistItemId: id }) =>
    id === 'i2' ? Promise.reject({ status: 422, message: 'Đầu việc đã khoá' }) : ok,
  );
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['i1', 'i2', 'i3']);
  expect(waiting()).toEqual([]);
  expect(jest.mocked(showToast).mock.calls).toEqual([
    [expect.objectContaining({ message: 'Ghi kết quả — chưa gửi được: Đầu việc đã khoá', duration: 4000 })],
  ]);
});

// Both results are refused for the same reason and share a line. The report has the same reason
// but another label, so it gets a line of its own.
test('the last toast of a pass lists everything that was refused, each reason once', async () => {
  for (const id of ['i1', 'i2']) await enqueueVaskOutboxItem(result(id));
  await enqueueVaskOutboxItem(report);
  record.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' });
  complete.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' });
  await flushVaskOutbox();
  expect(jest.mocked(showToast).mock.lastCall![0].message).toBe(
    'Ghi kết quả — chưa gửi được: Việc đã huỷ\nBáo xong — chưa gửi được: Việc đã huỷ',
  );
});

test.each([
  ['no answer', noAnswer],
  ['a server error', { status: 503 }],
  ['an expired session', { status: 401 }],
  ['a time-out', { status: 408 }],
  ['a busy service', { status: 429 }],
])('after %s, everything stays in the queue and the pass ends', async (_case, error) => {
  await enqueueVaskOutboxItem(result('i1'));
  await enqueueVaskOutboxItem(report);
  record.mockRejectedValue(error);
  await flushVaskOutbox();
  // Only the result was tried and counts a failed pass. The report would have been accepted, so
  // its 0 attempts show that it waited behind the result.
  expect(waiting()).toEqual([
    ['record_result', 1],
    ['complete_task', 0],
  ]);
  expect(showToast).not.toHaveBeenCalled();
});

test('no work is sent in another person’s name, even if the phone changes hands during a pass', async () => {
  await enqueueVaskOutboxItem(result('his 1'));
  await enqueueVaskOutboxItem(result('his 2'));
  signIn(2);
  await enqueueVaskOutboxItem(result('hers'));
  signIn(1);
  // The phone changes hands while the request is on its way, so the refusal arrives in the other
  // person's session.
  record.mockImplementationOnce(async () => {
    signIn(2);
    throw { status: 409, message: 'Không phải việc của bạn' };
  });
  await flushVaskOutbox();
  // “his 2” isn't tried although it comes before “hers”: by then she is signed in. “his 1” stays,
  // too, so two items are left.
  expect(sentItems()).toEqual(['his 1', 'hers']);
  // He is shown the refusal when he is back; the next person isn't.
  expect(showToast).not.toHaveBeenCalled();
  expect(waiting()).toHaveLength(2);
});

test('work done during a sign-out is sent only in the name of the person who did it', async () => {
  // Only the token is gone and the user is still known, so the work can be queued under his name.
  useAuthStore.setState({ accessToken: null });
  record.mockRejectedValueOnce(noAnswer);
  await sendOrQueue(result('his'));
  signIn(2);
  // Forgets the unanswered attempt from above, so that the calls counted below come from the
  // passes alone.
  record.mockClear();
  await flushVaskOutbox();
  expect(record).not.toHaveBeenCalled();
  signIn(1);
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['his']);
});

test('with a network, a result is sent at once, without fetching the task first', async () => {
  await sendOrQueue(result('i1'));
  expect(sentItems()).toEqual(['i1']);
  expect(read).not.toHaveBeenCalled();
});

test('work that would overtake waiting work waits, too; a photo is sent at once', async () => {
  record.mockRejectedValue(noAnswer);
  // As the task can't be read either, a pass can't find out whether the unanswered result arrived,
  // and so it doesn't send it again yet.
  read.mockRejectedValue(noAnswer);
  expect(await sendOrQueue(result('i1', false))).toBe(QUEUED);
  record.mockClear();
  expect(await sendOrQueue(result('i1', true))).toBe(QUEUED);
  expect(await sendOrQueue(report)).toBe(QUEUED);
  // The later result and the report weren't tried at all, neither directly nor by a pass in the
  // background.
  expect([record.mock.calls, complete.mock.calls]).toEqual([[], []]);
  await sendOrQueue(photo);
  expect(submit).toHaveBeenCalledTimes(1);

  // Lets background passes end while the service still fails. One that was half done could
  // otherwise mix old and new answers.
  await passEnds();
  answers(vaskTask());
  record.mockResolvedValue(ok);
  await flushVaskOutbox();
  // The older result goes first, so the newer one is what the service keeps.
  expect(record.mock.calls).toMatchObject([[{ passed: false }], [{ passed: true }]]);
  expect(complete).toHaveBeenCalledTimes(1);
});

test('while a result is being sent, the next result of its item and the report wait, but other items don’t', async () => {
  let answer = () => {};
  // Keeps the first request open until answer is called, which gives the test time to do more work
  // in between.
  record.mockReturnValueOnce(new Promise((done) => (answer = () => done(ok))));
  const first = sendOrQueue(result('i1', false));
  const saved = { queued: true, message: 'Đã lưu, đang xếp hàng gửi sau' };
  expect(await sendOrQueue(result('i1', true))).toEqual(saved);
  expect(await sendOrQueue(report)).toEqual(saved);
  await sendOrQueue(result('i2'));
  // A pass mustn't send the waiting result or the report either while the first request is open.
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['i1', 'i2']);
  answer();
  await first;
  await passEnds();
  expect(record.mock.lastCall).toMatchObject([{ checklistItemId: 'i1', passed: true }]);
  // Jest numbers calls across all mocks, so the order of two different mocks can be compared. The
  // report must come after the corrected result.
  expect(record.mock.invocationCallOrder.at(-1)).toBeLessThan(complete.mock.invocationCallOrder[0]!);
});

/**
 * A task whose only checklist item has a result recorded at the given time.
 */
const held = (at: string, passed = true) =>
  vaskTask({
    checklist: [vaskItem({ outcome: { passed, recordedBy: vaskTask().assignee!, actedAt: at, locked: false } })],
  });
// The last column says whether the work counts as arrived. It was done at 17:00:00.400+07:00: the
// same value at 17:00:00 or 17:00:09 counts, one at 16:59:59 is older and doesn't, and a different
// value never does, even in the same second.
test.each<[string, TaskWork, VaskTask | null, boolean]>([
  ['the same result from the same second', result('item-1'), held('2026-06-15T17:00:00+07:00'), true],
  ['the same result from later', result('item-1'), held('2026-06-15T17:00:09+07:00'), true],
  ['the wrong result that this one corrects', result('item-1'), held('2026-06-15T17:00:00+07:00', false), false],
  ['an earlier result', result('item-1'), held('2026-06-15T16:59:59+07:00'), false],
  ['the report', report, vaskTask({ completedAt: '2026-06-15T17:00:00+07:00' }), true],
  ['the task without the report', report, vaskTask(), false],
  ['no such task', report, null, false],
])('unanswered work is sent again if it is missing; the service has %s', async (_case, work, task, isThere) => {
  // Each case uses the rejection of its own operation; the other mock isn't called.
  record.mockRejectedValueOnce(noAnswer);
  complete.mockRejectedValueOnce(noAnswer);
  answers(task);
  expect(await sendOrQueue(work)).toBe(QUEUED);
  await flushVaskOutbox();
  await passEnds();
  // One call is the unanswered attempt. A second one follows only if the service turned out to
  // lack the work.
  expect(record.mock.calls.length + complete.mock.calls.length).toBe(isThere ? 1 : 2);
  expect(waiting()).toEqual([]);
});

const alert = jest.mocked(Alert.alert);
/**
 * Presses a button of the latest alert by its text, and throws if there is no such button.
 */
const press = (text: string) => alert.mock.lastCall![2]!.find((button) => button.text === text)!.onPress!();

test('before the person chooses, the cached task has the colleague’s result, and keeps what was sent meanwhile', async () => {
  const items = ['item-1', 'item-2'].map((id) => vaskItem({ id, outcome: null }));
  queryClient.setQueryData(taskKey, vaskTask({ checklist: items }));
  // seen: null says that the person saw no result when they recorded theirs. Finding a colleague's
  // one is therefore a conflict to ask about.
  await enqueueVaskOutboxItem({ ...result('item-1', false), seen: null });
  const [theirs] = held('2026-06-15T16:58:00+07:00').checklist;
  const found = vaskTask({ checklist: [theirs!, items[1]!] });
  // The second result is sent after the task was read, and before it is received.
  read.mockImplementationOnce(async () => {
    await sendOrQueue(result('item-2'));
    return { data: { data: found } } as never;
  });
  await flushVaskOutbox();
  // Read before the choice is made, because choosing may change the cached task again.
  const shown = queryClient.getQueryData<VaskTask>(taskKey)!.checklist;
  press('Của đồng nghiệp');
  await passEnds();
  // The task that was read has no result for item-2. Had it replaced the cached task as a whole,
  // the result sent meanwhile would have vanished from the screen.
  expect(shown).toMatchObject([{ outcome: theirs!.outcome }, { outcome: { passed: true, actedAt } }]);
});

describe('a checklist item was done twice without a network, and a colleague has recorded it, too', () => {
  // Leaves three items waiting: passed from 09:59Z, not passed from 10:00Z, and the report. The
  // first got no answer, the others wait behind it, and since the task can't be read, background
  // passes make no progress.
  beforeEach(async () => {
    queryClient.setQueryData(taskKey, vaskTask({ checklist: [vaskItem()] }));
    record.mockRejectedValueOnce(noAnswer);
    read.mockRejectedValue(noAnswer);
    await sendOrQueue({ ...result('item-1'), actedAt: '2026-06-15T09:59:00Z' });
    await sendOrQueue(result('item-1', false));
    await sendOrQueue(report);
    await passEnds();
    record.mockReset();
    // Behaves like a service that stores what it gets: the next read returns the result that was
    // just sent.
    record.mockImplementation(async (sent) => {
      answers(held(sent.actedAt, 'passed' in sent && sent.passed));
      return ok;
    });
  });

  // In UTC the colleague recorded at 10:05 or 09:58, after or before both own results. Choosing
  // one's own sends only the later of the two, and choosing the colleague's sends none. The report
  // goes out either way.
  test.each([
    // The colleague's result can be later or earlier: neither person had seen the other's.
    ['Của tôi', '2026-06-15T17:05:00+07:00', [[{ passed: false }]]],
    ['Của đồng nghiệp', '2026-06-15T16:58:00+07:00', []],
  ])('“%s”: nothing is sent until the person has seen both results and chosen one', async (choice, at, sent) => {
    answers(held(at, true));
    await flushVaskOutbox();
    // A second pass while the question is open mustn't ask it again.
    await flushVaskOutbox();
    expect(alert).toHaveBeenCalledTimes(1);
    expect(alert.mock.lastCall![1]).toMatch(
      /Mặt bếp.* \(Vệ sinh bếp nướng\)\n• Nguyễn Thị Lan, .*“Đạt”\n• Bạn, .*“Không đạt”/,
    );
    expect([record.mock.calls, complete.mock.calls]).toEqual([[], []]);
    press(choice);
    await passEnds();
    expect(record.mock.calls).toMatchObject(sent);
    expect(complete).toHaveBeenCalledTimes(1);
  });

  test('“Để sau” postpones the question whose result counts, and other tasks’ work is still sent', async () => {
    answers(held('2026-06-15T17:05:00+07:00', true));
    await enqueueVaskOutboxItem({ ...report, taskId: 'task-2' });
    await flushVaskOutbox();
    press('Để sau');
    await passEnds();
    // The report of task-1 and one result stay in the queue: the report may not overtake a result
    // that is still undecided.
    expect(waiting()).toHaveLength(2);
    expect(complete.mock.calls).toEqual([[expect.objectContaining({ taskId: 'task-2' })]]);

    // Recording the item again queues that result behind the postponed one, and the question comes
    // back.
    expect(await sendOrQueue(result('item-1', false))).toMatchObject({ message: 'Đã lưu, đang xếp hàng gửi sau' });
    await passEnds();
    expect(alert).toHaveBeenCalledTimes(2);
    // Settles the conflict, since an open question would keep the queue from emptying in
    // afterEach.
    press('Của đồng nghiệp');
    await passEnds();
  });

  test('a result that the person had already seen is replaced without a question', async () => {
    // The service holds the result that was in the cached task when the person tapped, with the
    // same time. They replaced it knowingly, so there is no conflict.
    answers(held(vaskItem().outcome!.actedAt, true));
    await flushVaskOutbox();
    expect(alert).not.toHaveBeenCalled();
    expect(waiting()).toEqual([]);
  });

  test('after a refused result, the person’s next one is still sent without a question', async () => {
    answers(held(vaskItem().outcome!.actedAt, true));
    record.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' });
    await flushVaskOutbox();
    // Both results are tried and refused. The second was done on top of the first, which never
    // arrived, yet finding the original result at the service mustn't look like a colleague's
    // work.
    expect(record).toHaveBeenCalledTimes(2);
    expect(alert).not.toHaveBeenCalled();
  });
});

test('a waiting photo is moved out of the cache, and deleted from the phone once it has arrived', async () => {
  // This rejection meets the direct attempt and the next one meets the background pass after
  // queueing. Only failed passes are counted, hence the single attempt below.
  submit.mockRejectedValueOnce(noAnswer);
  submit.mockRejectedValueOnce(new EvidenceUploadError('e1', undefined));
  await sendOrQueue(photo);
  await passEnds();
  expect(waiting()).toEqual([['submit_evidence', 1]]);
  expect(dropKeptFile).not.toHaveBeenCalled();
  await flushVaskOutbox();
  // By now the photo is sent from the kept copy, no longer from its place in the cache.
  expect(submit.mock.lastCall![0].file!.uri).toBe('file:///kept/1.jpg');
  expect(dropKeptFile).toHaveBeenCalledWith('file:///kept/1.jpg');
});

test.each([
  [
    'the task has been fetched again',
    () => queryClient.fetchQuery({ queryKey: taskKey, queryFn: () => vaskTask(), staleTime: 0 }),
  ],
  ['the person has signed out', forgetPerson],
])('the file of a photo that was sent at once is deleted only when %s', async (_case, end) => {
  queryClient.setQueryData(taskKey, vaskTask({ checklist: [vaskItem()] }));
  await sendOrQueue(photo);
  // A failed fetch leaves the cached task as it was, still showing the photo from the phone.
  // Deleting the file now would leave the screen with a broken picture.
  const failed = queryClient.fetchQuery({ queryKey: taskKey, queryFn: () => Promise.reject(noAnswer), staleTime: 0 });
  await expect(failed).rejects.toBe(noAnswer);
  expect(queryClient.getQueryData<VaskTask>(taskKey)!.checklist[0]!.evidences).toMatchObject([
    { id: 'e9', url: 'file:///kept/1.jpg' },
  ]);
  expect(dropKeptFile).not.toHaveBeenCalled();
  // If the app is closed now, its next start deletes the file.
  expect(await getItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX)).toMatchObject([{ isRemoved: true }]);
  await end();
  await passEnds();
  expect(dropKeptFile).toHaveBeenCalledWith('file:///kept/1.jpg');
});

test('skips a photo whose file is missing, and sends the rest', async () => {
  await enqueueVaskOutboxItem(photo);
  await enqueueVaskOutboxItem(result('i1'));
  // The file disappears after the photo was queued, so the pass has to notice it.
  jest.mocked(fileExists).mockResolvedValue(false);
  await flushVaskOutbox();
  expect(submit).not.toHaveBeenCalled();
  expect(sentItems()).toEqual(['i1']);
  expect(showToast).toHaveBeenCalledWith(
    expect.objectContaining({ message: 'Nộp bằng chứng — chưa gửi được: Ảnh/video không còn trên máy, hãy chụp lại.' }),
  );
});

// A failed upload differs from a missing answer: the person is still there and gets the error
// instead of QUEUED.
test('a photo whose upload fails while the person waits is not queued: they have to take it again', async () => {
  submit.mockRejectedValueOnce(new EvidenceUploadError('e1', undefined));
  await expect(sendOrQueue(photo)).rejects.toBeInstanceOf(EvidenceUploadError);
  expect(waiting()).toEqual([]);
});

test('a photo whose upload fails is sent again if the report already waits for it', async () => {
  let fail = () => {};
  submit.mockReturnValueOnce(new Promise((_done, no) => (fail = () => no(new EvidenceUploadError('e1', undefined)))));
  const sending = sendOrQueue(photo);
  // Gives sendOrQueue time to reach the upload; until then fail does nothing.
  await passEnds();
  await sendOrQueue(report);
  fail();
  // With the report already queued, asking for a new photo would come too late, so the photo is
  // queued ahead of it and the pass uploads it.
  expect(await sending).toBe(QUEUED);
  await passEnds();
  expect(submit).toHaveBeenCalledTimes(2);
  expect(submit.mock.invocationCallOrder[1]).toBeLessThan(complete.mock.invocationCallOrder[0]!);
  expect(waiting()).toEqual([]);
});

test('a fetch that began earlier doesn’t remove sent work from the task on the screen', async () => {
  const before = vaskTask({ checklist: [vaskItem({ outcome: null })] });
  // Assigned when the fetch starts, so the test decides when the outdated task arrives.
  let arrive!: (task: VaskTask) => void;
  const load = queryClient.fetchQuery({
    queryKey: taskKey,
    queryFn: () => new Promise<VaskTask>((done) => (arrive = done)),
  });
  await enqueueVaskOutboxItem(result('item-1', false));
  await enqueueVaskOutboxItem(photo);
  const pass = flushVaskOutbox();
  await passEnds();
  // The pass is held up by the running fetch, and both items stay in the queue until their work
  // can be shown without being overwritten.
  expect(waiting()).toHaveLength(2);
  arrive(before);
  await load;
  await pass;
  const [item] = queryClient.getQueryData<VaskTask>(taskKey)!.checklist;
  // The signed-in user has the number 1 as id, while people in a task have text ids, so the work
  // is shown under “1”.
  expect(item!.outcome).toMatchObject({ passed: false, actedAt, recordedBy: { id: '1', fullName: 'Cook 1' } });
  expect(item!.evidences).toEqual([expect.objectContaining({ id: 'e9', sendStatus: 'sent', url: undefined })]);
  // An open screen fetches the task again at once, to get the photo's new address.
  expect(queryClient.getQueryState(taskKey)?.isInvalidated).toBe(true);
});

// In both cases the cached task is outdated: accepted, its status has changed; refused, it was
// cancelled without the phone knowing.
test.each([
  ['is accepted', () => complete],
  [
    'is refused because the task is cancelled',
    () => complete.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' }),
  ],
])('a task is fetched again after its queued report %s', async (_case, prepare) => {
  prepare();
  queryClient.setQueryData(taskKey, vaskTask({ closingMethod: 'auto' }));
  await enqueueVaskOutboxItem(report);
  await flushVaskOutbox();
  // Nothing observes the query in this test, so invalidating it only sets this flag; with an open
  // screen it would also fetch.
  expect(queryClient.getQueryState(taskKey)?.isInvalidated).toBe(true);
});

test('finding an unanswered result at the service doesn’t remove results recorded since', async () => {
  const items = ['item-1', 'item-2'].map((id) => vaskItem({ id, outcome: null }));
  queryClient.setQueryData(taskKey, vaskTask({ checklist: items }));
  // The attempt gets no answer, and the pass after it can't read the task, so the result is still
  // waiting when the service recovers.
  record.mockRejectedValueOnce(noAnswer);
  read.mockRejectedValueOnce(noAnswer);
  await sendOrQueue(result('item-1'));
  await passEnds();

  const arrived = held('2026-06-15T17:00:00+07:00').checklist[0]!;
  answers(vaskTask({ checklist: [arrived, items[1]!] }));
  // Holding this fetch open makes the pass wait after it has read the task, which leaves room for
  // the second result in between.
  let fail!: (error: unknown) => void;
  const load = queryClient.fetchQuery({
    queryKey: taskKey,
    staleTime: 0,
    queryFn: () => new Promise((_done, no) => (fail = no)),
  });
  const pass = flushVaskOutbox();
  await passEnds();
  // Changes the cache after the pass read the task, so the task found is now the older of the two
  // and may not replace the cached one.
  await sendOrQueue(result('item-2', false));
  // Failing, unlike arriving, leaves the cached task untouched, so what is shown below comes from
  // the two results alone.
  fail(noAnswer);
  await load.catch(() => {});
  await pass;
  const shown = queryClient.getQueryData<VaskTask>(taskKey)!.checklist;
  // The first result was added to the cached task and the second one kept; taking over the task
  // found would have given true and undefined.
  expect(shown.map(({ outcome }) => outcome?.passed)).toEqual([true, false]);
});
