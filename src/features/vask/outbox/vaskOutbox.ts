import { dropKeptFile, fileExists, keepFile } from '@/platform/files';
import { showToast } from '@/platform/toast';
import { getItem, setItem, STORAGE_KEYS } from '@/services/storage';
import { goneWithSession } from '@/stores/sessionData';
import { callSafely } from '@/utils/callSafely';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isRecord } from '@/utils/isRecord';
import { isSameResult } from '@/utils/vask/itemResult';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { askWhoseResult } from './askWhoseResult';
import { EvidenceUploadError, submitEvidence } from '../data/evidenceApi';
import { completeTask, getTaskDetail, recordChecklistItemResult } from '../data/tasksApi';
import { loadMyShift, loadTask, showSentWork, type SentWork, whenTaskIsLoaded } from './showSentWork';
import {
  isDoneBy,
  replacesResult,
  type ResultWork,
  type SeenWork,
  type TaskWork,
  type VaskOutboxItem,
  waitsBehind,
  type WorkOperation,
} from './taskWork';
import { tapperId, workerNow } from './worker';
import { hasArrived, hasBeenOut, itemOf, wouldReplaceUnseen } from './workOnTask';

// What the staff do for their tasks is stored on the phone until the task service has it, in one queue for all tasks and
// for everybody who signs in there. What couldn't be sent at once goes out later, in the order in which it was done and
// with the session of the person who did it.

type Queue = readonly VaskOutboxItem[];

const NOTHING: Queue = [];
const LABEL: Record<WorkOperation, string> = {
  record_result: 'Ghi kết quả',
  submit_evidence: 'Nộp bằng chứng',
  complete_task: 'Báo xong',
};

const FILE_IS_GONE = { status: 410, message: 'Ảnh/video không còn trên máy, hãy chụp lại.' };

let queue: Queue | undefined;
let loading: Promise<void> | undefined;
let isFlushing = false;
let lastNumber = 0;
/** Items that `sendAtOnce` is sending now. A pass sends neither them nor what has to arrive after them. */
const sentAtOnce = new Set<string>();
const listeners = new Set<() => void>();

const tellListeners = () => [...listeners].forEach((listener) => listener());

/** From then on the memory holds the truth, and the store a copy for the next start. */
async function load(): Promise<Queue> {
  loading ??= getItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX).then((stored) => {
    const items: unknown[] = Array.isArray(stored) ? stored : [];
    queue = items.filter((item): item is VaskOutboxItem => isRecord(item) && isRecord(item.payload));
  });
  await loading;
  return queue!;
}

/** Begins with the queue as it is at this moment: others may have changed it during any wait. */
async function change(next: (queue: Queue) => Queue): Promise<void> {
  queue = next(queue!);
  await setItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX, queue);
  tellListeners();
}

const update = ({ id }: VaskOutboxItem, next: (item: VaskOutboxItem) => Partial<VaskOutboxItem>) =>
  change((items) => items.map((item) => (item.id === id ? ({ ...item, ...next(item) } as VaskOutboxItem) : item)));

export async function ensureVaskOutboxLoaded(): Promise<Queue> {
  const isFirst = !queue;
  const loaded = await load();
  if (isFirst) tellListeners();
  return loaded;
}

export function subscribeVaskOutbox(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const getVaskOutboxSnapshot = (): Queue => queue ?? NOTHING;

/**
 * Stores work under the signed-in person, unless it names another. A pass sends it later; with `isOut` the caller sends
 * it now, through `sendAtOnce`.
 */
export async function enqueueVaskOutboxItem(
  work: SeenWork & Pick<VaskOutboxItem, 'personId' | 'isOut'>,
): Promise<VaskOutboxItem> {
  const personId = work.personId ?? tapperId();
  const kept = work.operation === 'submit_evidence' ? await withKeptFile(work) : work;
  // No wait once the queue is loaded: what `sendOrQueue` has just read there must still hold when a result is added.
  if (!queue) await load();
  const now = Date.now();
  const item: VaskOutboxItem = {
    ...kept,
    personId,
    id: `vask-outbox-${now}-${++lastNumber}-${Math.random().toString(36).slice(2, 8)}`,
    enqueuedAt: new Date(now).toISOString(),
    attempts: 0,
  };
  if (item.isOut) sentAtOnce.add(item.id);
  await change((items) => [...items, item]);
  return item;
}

/** The camera leaves its files where the system may delete them. */
async function withKeptFile<Work extends TaskWork & { operation: 'submit_evidence' }>(work: Work): Promise<Work> {
  const { file } = work.payload;
  // On a full disk it stays where it is.
  const uri = await keepFile(file.uri, file.name).catch(() => file.uri);
  return { ...work, payload: { ...work.payload, file: { ...file, uri } } };
}

/** Whether work that failed may be sent again later; else the service has refused it. */
export function isVaskOutboxRetryableError(error: unknown): boolean {
  if (error instanceof EvidenceUploadError) return true;
  const { status } = (error ?? {}) as { status?: unknown };
  return typeof status !== 'number' || status >= 500;
}

/** Says nothing about the work: the session has run out, or the service is too busy. */
const isNoVerdict = (error: unknown): boolean =>
  isVaskOutboxRetryableError(error) || [401, 408, 429].includes((error as { status?: number }).status!);

/** Does the work once. */
export async function sendVaskOutboxItem({ taskId, operation, payload, actedAt }: TaskWork) {
  switch (operation) {
    case 'record_result':
      return recordChecklistItemResult({ taskId, ...payload, actedAt });
    case 'submit_evidence':
      return submitEvidence({ taskId, ...payload, actedAt });
    case 'complete_task':
      return completeTask({ taskId, actedAt });
  }
}

/** The task as the service holds it now. Who may not look any more may still send. */
async function lookAtTask(taskId: string): Promise<VaskTask | null | undefined> {
  try {
    return unwrapHrmDetail((await getTaskDetail(taskId)).data);
  } catch (error) {
    if (isNoVerdict(error)) throw error;
    return undefined;
  }
}

/** The task, if an earlier sending of this item has reached it. */
const arrivedIn = (task: VaskTask | null | undefined, item: VaskOutboxItem): SentWork['found'] =>
  task && hasArrived(task, item) ? { task, at: Date.now() } : undefined;

/** What the service calls the evidence that it has just taken. */
const evidenceIdIn = (answer: { data?: { data?: unknown } } | undefined) =>
  (answer?.data?.data as { id?: string } | null | undefined)?.id;

const isMine = (item: VaskOutboxItem) => isDoneBy(item, workerNow()?.id);

/** A result that would replace somebody else's in this task, which its doer hasn't seen. */
type Rival = { task: VaskTask; result: VaskOutboxItem & ResultWork };

/** Resolves once the service has the item's work, or finds a rival; rejects when it hasn't, or when nobody can tell. */
async function deliver(item: VaskOutboxItem): Promise<SentWork | Rival> {
  const { operation, payload } = item;
  const wasOut = hasBeenOut(item);
  const task = wasOut || operation === 'record_result' ? await lookAtTask(item.taskId) : undefined;
  const before = arrivedIn(task, item);
  if (before) return { found: before };
  if (task && wouldReplaceUnseen(task, item)) {
    // Of several results of their own only the last counts.
    const hasLater = queue!.some((other) => other.id !== item.id && isMine(other) && replacesResult(other, item));
    if (hasLater) return { found: { task, at: Date.now() } };
    if (!isSameResult(itemOf(task, item)!.outcome!, item.payload)) return { task, result: item };
  }

  if (operation === 'submit_evidence' && !(await fileExists(payload.file.uri))) throw FILE_IS_GONE;
  if (!item.isOut) await update(item, () => ({ isOut: true }));
  if (!isMine(item)) throw new Error('Somebody else has signed in');
  try {
    return { evidenceId: evidenceIdIn(await sendVaskOutboxItem(item)) };
  } catch (error) {
    // Refused perhaps because the earlier sending has arrived in the meantime.
    const late = wasOut && !isNoVerdict(error) ? arrivedIn(await lookAtTask(item.taskId), item) : undefined;
    if (!late) throw error;
    return { found: late };
  }
}

async function remove(item: VaskOutboxItem): Promise<void> {
  await change((items) => items.filter(({ id }) => id !== item.id));
  if (item.operation === 'submit_evidence') await dropKeptFile(item.payload.file.uri).catch(() => {});
}

/** The service still holds what the refused result was to replace: the person's next result of that item replaces it. */
async function removeRefused(item: VaskOutboxItem): Promise<void> {
  const next = queue!.find((other) => other.id !== item.id && isMine(other) && replacesResult(item, other));
  if (next) await update(next, () => ({ seen: item.seen }));
  await remove(item);
}

/**
 * Sends an item that has just been stored, while the person waits. Without an answer it resolves to undefined, and the
 * item stays in the queue. Rejects when the service refuses the item, or has a record of the evidence without its file;
 * then the item is removed.
 */
export async function sendAtOnce(item: VaskOutboxItem) {
  try {
    // Somebody else may have signed in while it was stored.
    if (!isMine(item)) return undefined;
    const answer = await sendVaskOutboxItem(item);
    const url = item.operation === 'submit_evidence' ? item.payload.file.uri : undefined;
    if (isMine(item)) callSafely(() => showSentWork(item, { evidenceId: evidenceIdIn(answer), url }));
    await remove(item);
    return answer;
  } catch (error) {
    const isRefused = error instanceof EvidenceUploadError || !isVaskOutboxRetryableError(error);
    // After a sign-out nobody would read the refusal: the item stays, and the person's next pass shows it.
    if (!isRefused || !isMine(item)) return undefined;
    await removeRefused(item);
    throw error;
  } finally {
    sentAtOnce.delete(item.id);
    // Work that was done in the meantime may have had to wait for this item.
    if (queue!.some((other) => waitsBehind(other, [item]))) void sendWaiting();
  }
}

const messageOf = (error: unknown): string => {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : 'Thao tác trong hàng đợi bị từ chối';
};

/** The tasks whose work waits until its doer has said whose result counts. "Để sau" holds until the next pass. */
const questions = new Map<string, 'open' | 'put off'>();
// An open question dies with its session.
goneWithSession(() => questions.clear());

/** Whether the item waits for such a question or for `sendAtOnce`, whatever the network is like. */
export const isHeldUp = (item: VaskOutboxItem): boolean => {
  const before = queue!.filter(({ id }) => sentAtOnce.has(id));
  return questions.has(item.taskId) || sentAtOnce.has(item.id) || waitsBehind(item, before);
};

/** What a colleague has recorded meanwhile is replaced only by whoever has read it. */
async function settle({ task, result }: Rival): Promise<void> {
  questions.set(result.taskId, 'open');
  const choice = await askWhoseResult(task, result);
  if (!choice) return void questions.set(result.taskId, 'put off');
  if (choice === 'theirs') await remove(result);
  else await update(result, () => ({ seen: itemOf(task, result)!.outcome }));
  questions.delete(result.taskId);
  loadTask(result.taskId);
  await sendWaiting();
}

type Pass = {
  /**
   * The tasks of which only the service can tell how they stand: what others have recorded since, where a picture is now,
   * whether a task closed by itself, and why it took no more work.
   */
  toLoad: Set<string>;
  /** What was refused, and why. A toast takes the place of the last one: each tells all of them. */
  refusals: Set<string>;
};

/** Sends one item; false ends the pass. */
async function sendOne(item: VaskOutboxItem, { toLoad, refusals }: Pass): Promise<boolean> {
  // A newer version of the app may have left something that this one doesn't know.
  if (!Object.hasOwn(LABEL, item.operation)) {
    await remove(item);
    return true;
  }
  try {
    const sent = await deliver(item);
    if ('result' in sent) {
      if (isMine(item)) void settle(sent);
      return true;
    }
    await whenTaskIsLoaded(item.taskId);
    if (isMine(item)) callSafely(() => showSentWork(item, sent));
    await remove(item);
    toLoad.add(item.taskId);
    return true;
  } catch (error) {
    // The next person's work doesn't wait for this; and a refusal is for its own person to read, when they are back.
    if (!isMine(item)) return true;
    if (isNoVerdict(error)) {
      await update(item, ({ attempts }) => ({ attempts: attempts + 1 }));
      return false;
    }
    await removeRefused(item);
    toLoad.add(item.taskId);
    refusals.add(`${LABEL[item.operation]} — chưa gửi được: ${messageOf(error)}`);
    const message = [...refusals].join('\n');
    showToast({ type: 'danger', icon: 'danger', message, duration: 4000 * refusals.size });
    return true;
  }
}

/**
 * Sends what the signed-in person has waiting, one item after the other. It ends at the first that can't be sent: what
 * was done later may depend on it.
 */
export function flushVaskOutbox(): Promise<void> {
  for (const [taskId, state] of questions) if (state === 'put off') questions.delete(taskId);
  return sendWaiting();
}

async function sendWaiting(): Promise<void> {
  if (isFlushing) return;
  isFlushing = true;
  const pass: Pass = { toLoad: new Set(), refusals: new Set() };
  try {
    await load();
    const next = () => queue!.find((item) => isMine(item) && !isHeldUp(item));
    let item = next();
    while (item && (await sendOne(item, pass))) item = next();
  } finally {
    isFlushing = false;
    pass.toLoad.forEach(loadTask);
    if (pass.toLoad.size) loadMyShift();
  }
}
