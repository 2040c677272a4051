import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { Alert } from 'react-native';
import { dropKeptFile, fileExists, keepFile } from '@/platform/files';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { getItem, setItem, STORAGE_KEYS } from '@/services/storage';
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
jest.mock('react-native', () => ({ Alert: { alert: jest.fn() } }));
jest.mock('../data/tasksApi');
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
const noAnswer = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };
const answers = (task: VaskTask | null) => read.mockResolvedValue({ data: { data: task } } as never);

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

/** The one that queuing has started. */
const passEnds = () => new Promise((done) => setTimeout(done, 5));

const signIn = (id: number) =>
  useAuthStore.setState({ accessToken: `${id}`, isAuthorized: true, user: { id, full_name: `Cook ${id}` } as never });
const waiting = () => getVaskOutboxSnapshot().map(({ operation, attempts }) => [operation, attempts]);
const sentItems = () => record.mock.calls.map(([{ checklistItemId }]) => checklistItemId);

beforeEach(async () => {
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
  record.mockResolvedValue(ok);
  for (const person of [1, 2]) {
    signIn(person);
    await flushVaskOutbox();
  }
  expect(getVaskOutboxSnapshot()).toEqual([]);
  queryClient.clear();
});

test('reads what the last run has left, and tells whoever listens; until then the queue is one empty list', async () => {
  const left = { ...result('i0'), id: 'old', enqueuedAt: actedAt, attempts: 2 };
  await setItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX, [left]);
  expect(getVaskOutboxSnapshot()).toBe(getVaskOutboxSnapshot());
  const listener = jest.fn();
  const stop = subscribeVaskOutbox(listener);
  expect(await ensureVaskOutboxLoaded()).toEqual([left]);
  expect(listener).toHaveBeenCalledTimes(1);
  stop();
  // An older version named nobody: it counts as theirs who are signed in.
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['i0']);
  expect(await getItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX)).toEqual([]);
});

test('a refused item leaves with its reason, the others arrive in order', async () => {
  for (const id of ['i1', 'i2', 'i3']) await enqueueVaskOutboxItem(result(id));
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

test('whoever reads only the last toast of a pass reads all that was refused, each reason once', async () => {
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
  ['a broken service', { status: 503 }],
  ['an expired session', { status: 401 }],
  ['a time-out', { status: 408 }],
  ['a busy service', { status: 429 }],
])('%s keeps everything, and ends the pass', async (_case, error) => {
  await enqueueVaskOutboxItem(result('i1'));
  await enqueueVaskOutboxItem(report);
  record.mockRejectedValue(error);
  await flushVaskOutbox();
  expect(waiting()).toEqual([
    ['record_result', 1],
    ['complete_task', 0],
  ]);
  expect(showToast).not.toHaveBeenCalled();
});

test('nothing of one person’s goes out as another’s, also when the phone changes hands during a pass', async () => {
  await enqueueVaskOutboxItem(result('his 1'));
  await enqueueVaskOutboxItem(result('his 2'));
  signIn(2);
  await enqueueVaskOutboxItem(result('hers'));
  signIn(1);
  record.mockImplementationOnce(async () => {
    signIn(2);
    throw { status: 409, message: 'Không phải việc của bạn' };
  });
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['his 1', 'hers']);
  // The refusal is his to read.
  expect(showToast).not.toHaveBeenCalled();
  expect(waiting()).toHaveLength(2);
});

test('what somebody does while signing out is theirs alone', async () => {
  useAuthStore.setState({ accessToken: null });
  record.mockRejectedValueOnce(noAnswer);
  await sendOrQueue(result('his'));
  signIn(2);
  record.mockClear();
  await flushVaskOutbox();
  expect(record).not.toHaveBeenCalled();
  signIn(1);
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['his']);
});

test('with a network a result goes out at once, without a look at the task', async () => {
  await sendOrQueue(result('i1'));
  expect(sentItems()).toEqual(['i1']);
  expect(read).not.toHaveBeenCalled();
});

test('what would overtake waiting work waits too; a photo goes straight out', async () => {
  record.mockRejectedValue(noAnswer);
  read.mockRejectedValue(noAnswer);
  expect(await sendOrQueue(result('i1', false))).toBe(QUEUED);
  record.mockClear();
  expect(await sendOrQueue(result('i1', true))).toBe(QUEUED);
  expect(await sendOrQueue(report)).toBe(QUEUED);
  expect([record.mock.calls, complete.mock.calls]).toEqual([[], []]);
  await sendOrQueue(photo);
  expect(submit).toHaveBeenCalledTimes(1);

  await passEnds();
  answers(vaskTask());
  record.mockResolvedValue(ok);
  await flushVaskOutbox();
  expect(record.mock.calls).toMatchObject([[{ passed: false }], [{ passed: true }]]);
  expect(complete).toHaveBeenCalledTimes(1);
});

test('a result that is being sent holds up its own item and the report, no other item', async () => {
  let answer = () => {};
  record.mockReturnValueOnce(new Promise((done) => (answer = () => done(ok))));
  const first = sendOrQueue(result('i1', false));
  const saved = { queued: true, message: 'Đã lưu, đang xếp hàng gửi sau' };
  expect(await sendOrQueue(result('i1', true))).toEqual(saved);
  expect(await sendOrQueue(report)).toEqual(saved);
  await sendOrQueue(result('i2'));
  await flushVaskOutbox();
  expect(sentItems()).toEqual(['i1', 'i2']);
  answer();
  await first;
  await passEnds();
  expect(record.mock.lastCall).toMatchObject([{ checklistItemId: 'i1', passed: true }]);
  expect(record.mock.invocationCallOrder.at(-1)).toBeLessThan(complete.mock.invocationCallOrder[0]!);
});

const held = (at: string, passed = true) =>
  vaskTask({
    checklist: [vaskItem({ outcome: { passed, recordedBy: vaskTask().assignee!, actedAt: at, locked: false } })],
  });
test.each<[string, TaskWork, VaskTask | null, boolean]>([
  ['a result of that second', result('item-1'), held('2026-06-15T17:00:00+07:00'), true],
  ['the same from later', result('item-1'), held('2026-06-15T17:00:09+07:00'), true],
  ['the slip that it corrects', result('item-1'), held('2026-06-15T17:00:00+07:00', false), false],
  ['an earlier one', result('item-1'), held('2026-06-15T16:59:59+07:00'), false],
  ['a report', report, vaskTask({ completedAt: '2026-06-15T17:00:00+07:00' }), true],
  ['no report', report, vaskTask(), false],
  ['nothing at all', report, null, false],
])('work without an answer, of which the service holds %s', async (_case, work, task, isThere) => {
  record.mockRejectedValueOnce(noAnswer);
  complete.mockRejectedValueOnce(noAnswer);
  answers(task);
  expect(await sendOrQueue(work)).toBe(QUEUED);
  await flushVaskOutbox();
  await passEnds();
  expect(record.mock.calls.length + complete.mock.calls.length).toBe(isThere ? 1 : 2);
  expect(waiting()).toEqual([]);
});

describe('a colleague records the item that somebody does twice without a network', () => {
  const alert = jest.mocked(Alert.alert);
  const press = (text: string) => alert.mock.lastCall![2]!.find((button) => button.text === text)!.onPress!();

  beforeEach(async () => {
    queryClient.setQueryData(vaskTaskDetailKeys.detail('task-1'), vaskTask({ checklist: [vaskItem()] }));
    record.mockRejectedValueOnce(noAnswer);
    read.mockRejectedValue(noAnswer);
    await sendOrQueue({ ...result('item-1'), actedAt: '2026-06-15T09:59:00Z' });
    await sendOrQueue(result('item-1', false));
    await sendOrQueue(report);
    await passEnds();
    record.mockReset();
    record.mockImplementation(async (sent) => {
      answers(held(sent.actedAt, 'passed' in sent && sent.passed));
      return ok;
    });
  });

  test.each([
    // Before or after: neither knew of the other.
    ['Của tôi', '2026-06-15T17:05:00+07:00', [[{ passed: false }]]],
    ['Của đồng nghiệp', '2026-06-15T16:58:00+07:00', []],
  ])('“%s”: both results are read before one counts', async (choice, at, sent) => {
    answers(held(at, true));
    await flushVaskOutbox();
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

  test('“Để sau” keeps it for the next time, and holds back no other task’s work', async () => {
    answers(held('2026-06-15T17:05:00+07:00', true));
    await enqueueVaskOutboxItem({ ...report, taskId: 'task-2' });
    await flushVaskOutbox();
    press('Để sau');
    await passEnds();
    expect(waiting()).toHaveLength(2);
    expect(complete.mock.calls).toEqual([[expect.objectContaining({ taskId: 'task-2' })]]);

    expect(await sendOrQueue(result('item-1', false))).toMatchObject({ message: 'Đã lưu, đang xếp hàng gửi sau' });
    await passEnds();
    expect(alert).toHaveBeenCalledTimes(2);
    press('Của đồng nghiệp');
    await passEnds();
  });

  test('what they had seen before is replaced without a question', async () => {
    answers(held(vaskItem().outcome!.actedAt, true));
    await flushVaskOutbox();
    expect(alert).not.toHaveBeenCalled();
    expect(waiting()).toEqual([]);
  });

  test('if their first result is refused, the one that it was to replace is still no colleague’s', async () => {
    answers(held(vaskItem().outcome!.actedAt, true));
    record.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' });
    await flushVaskOutbox();
    expect(record).toHaveBeenCalledTimes(2);
    expect(alert).not.toHaveBeenCalled();
  });
});

test('a photo leaves the cache before it waits, and the phone once it has arrived', async () => {
  submit.mockRejectedValueOnce(noAnswer);
  submit.mockRejectedValueOnce(new EvidenceUploadError('e1', undefined));
  await sendOrQueue(photo);
  await passEnds();
  expect(waiting()).toEqual([['submit_evidence', 1]]);
  expect(dropKeptFile).not.toHaveBeenCalled();
  await flushVaskOutbox();
  expect(submit.mock.lastCall![0].file!.uri).toBe('file:///kept/1.jpg');
  expect(dropKeptFile).toHaveBeenCalledWith('file:///kept/1.jpg');
});

test('a photo that is gone holds up nothing', async () => {
  await enqueueVaskOutboxItem(photo);
  await enqueueVaskOutboxItem(result('i1'));
  jest.mocked(fileExists).mockResolvedValue(false);
  await flushVaskOutbox();
  expect(submit).not.toHaveBeenCalled();
  expect(sentItems()).toEqual(['i1']);
  expect(showToast).toHaveBeenCalledWith(
    expect.objectContaining({ message: 'Nộp bằng chứng — chưa gửi được: Ảnh/video không còn trên máy, hãy chụp lại.' }),
  );
});

test('a photo without its file, sent directly, is for the worker to take again', async () => {
  submit.mockRejectedValueOnce(new EvidenceUploadError('e1', undefined));
  await expect(sendOrQueue(photo)).rejects.toBeInstanceOf(EvidenceUploadError);
  expect(waiting()).toEqual([]);
});

test('what has been sent stays in the task that the screen shows, whatever a load from before brings', async () => {
  const queryKey = vaskTaskDetailKeys.detail('task-1');
  const before = vaskTask({ checklist: [vaskItem({ outcome: null })] });
  let arrive!: (task: VaskTask) => void;
  const load = queryClient.fetchQuery({ queryKey, queryFn: () => new Promise<VaskTask>((done) => (arrive = done)) });
  await enqueueVaskOutboxItem(result('item-1', false));
  await enqueueVaskOutboxItem(photo);
  const pass = flushVaskOutbox();
  await passEnds();
  expect(waiting()).toHaveLength(2);
  arrive(before);
  await load;
  await pass;
  const [item] = queryClient.getQueryData<VaskTask>(queryKey)!.checklist;
  expect(item!.outcome).toMatchObject({ passed: false, actedAt, recordedBy: { id: '1', fullName: 'Cook 1' } });
  expect(item!.evidences).toEqual([expect.objectContaining({ id: 'e9', sendStatus: 'sent', url: undefined })]);
  // A screen in front asks at once where the picture is now.
  expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

test.each([
  ['reported', () => complete],
  ['cancelled by now', () => complete.mockRejectedValue({ status: 409, message: 'Việc đã huỷ' })],
])('a screen asks the service how a task stands that was %s without a network', async (_case, prepare) => {
  prepare();
  const queryKey = vaskTaskDetailKeys.detail('task-1');
  queryClient.setQueryData(queryKey, vaskTask({ closingMethod: 'auto' }));
  await enqueueVaskOutboxItem(report);
  await flushVaskOutbox();
  expect(queryClient.getQueryState(queryKey)?.isInvalidated).toBe(true);
});

test('a result found at the service takes nothing away that was recorded since', async () => {
  const queryKey = vaskTaskDetailKeys.detail('task-1');
  const items = ['item-1', 'item-2'].map((id) => vaskItem({ id, outcome: null }));
  queryClient.setQueryData(queryKey, vaskTask({ checklist: items }));
  record.mockRejectedValueOnce(noAnswer);
  read.mockRejectedValueOnce(noAnswer);
  await sendOrQueue(result('item-1'));
  await passEnds();

  const arrived = held('2026-06-15T17:00:00+07:00').checklist[0]!;
  answers(vaskTask({ checklist: [arrived, items[1]!] }));
  let fail!: (error: unknown) => void;
  const load = queryClient.fetchQuery({
    queryKey,
    staleTime: 0,
    queryFn: () => new Promise((_done, no) => (fail = no)),
  });
  const pass = flushVaskOutbox();
  await passEnds();
  await sendOrQueue(result('item-2', false));
  fail(noAnswer);
  await load.catch(() => {});
  await pass;
  const shown = queryClient.getQueryData<VaskTask>(queryKey)!.checklist;
  expect(shown.map(({ outcome }) => outcome?.passed)).toEqual([true, false]);
});
