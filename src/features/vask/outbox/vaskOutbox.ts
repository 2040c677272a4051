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
import {
  loadMyShift,
  loadTask,
  showResultOf,
  showSentWork,
  type SentWork,
  whenFileIsUnused,
  whenTaskIsLoaded,
} from './showSentWork';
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

// Work on tasks is stored on the phone until the task service has it, in one queue for all tasks and for everybody who
// signs in on this phone. What couldn't be sent at once is sent later by a pass through the queue: in the order in
// which it was done, and with the session of the person who did it.

type Queue = readonly VaskOutboxItem[];

const NOTHING: Queue = [];
const LABEL: Record<WorkOperation, string> = {
  record_result: 'Ghi kết quả',
  submit_evidence: 'Nộp bằng chứng',
  complete_task: 'Báo xong',
};

const FILE_IS_GONE = { status: 410, message: 'Ảnh/video không còn trên máy, hãy chụp lại.' };

let queue: Queue | undefined;
/** Photos and videos that have left the queue, but whose files are still to be deleted. */
let removed: Queue = NOTHING;
let loading: Promise<void> | undefined;
let isFlushing = false;
let lastNumber = 0;
/** Items that `sendAtOnce` is sending now. A pass skips them, and whatever must arrive after them. */
const sentAtOnce = new Set<string>();
const listeners = new Set<() => void>();

const tellListeners = () => [...listeners].forEach((listener) => listener());

/** Reads the stored queue once. From then on `queue` is what counts, and the stored copy is only for the next start. */
async function load(): Promise<Queue> {
  loading ??= getItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX).then((stored) => {
    const items: unknown[] = Array.isArray(stored) ? stored : [];
    const known = items.filter((item): item is VaskOutboxItem => isRecord(item) && isRecord(item.payload));
    queue = known.filter(({ isRemoved }) => !isRemoved);
    // The app was closed before their files were deleted.
    known.filter(({ isRemoved }) => isRemoved).forEach(dropFile);
  });
  await loading;
  return queue!;
}

/** Takes a function, not a new queue: the queue may have changed while its caller was waiting. */
async function change(next: (queue: Queue) => Queue): Promise<void> {
  queue = next(queue!);
  await setItem(STORAGE_KEYS.VASK_OFFLINE_OUTBOX, [...queue, ...removed]);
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
 * Stores work under the signed-in person, unless `personId` names another. The next pass sends it; with `isOut`, the
 * caller must send it now with `sendAtOnce`.
 */
export async function enqueueVaskOutboxItem(
  work: SeenWork & Pick<VaskOutboxItem, 'personId' | 'isOut'>,
): Promise<VaskOutboxItem> {
  const personId = work.personId ?? tapperId();
  const kept = work.operation === 'submit_evidence' ? await withKeptFile(work) : work;
  // No await if the queue is loaded: it must not change between `sendOrQueue` reading it and a result being added.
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

/** Moves the camera's file out of the cache, where the system may delete it. */
async function withKeptFile<Work extends TaskWork & { operation: 'submit_evidence' }>(work: Work): Promise<Work> {
  const { file } = work.payload;
  // On a full disk the file stays where it is.
  const uri = await keepFile(file.uri, file.name).catch(() => file.uri);
  return { ...work, payload: { ...work.payload, file: { ...file, uri } } };
}

/** Whether work that failed may be sent again later. If not, the service has refused it. */
export function isVaskOutboxRetryableError(error: unknown): boolean {
  if (error instanceof EvidenceUploadError) return true;
  const { status } = (error ?? {}) as { status?: unknown };
  return typeof status !== 'number' || status >= 500;
}

/** Whether the error says nothing about the work: also if the session has expired, or the service is too busy. */
const isNoVerdict = (error: unknown): boolean =>
  isVaskOutboxRetryableError(error) || [401, 408, 429].includes((error as { status?: number }).status!);

/** Sends the work once, without checks or retries. */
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

/** Fetches the task. Undefined if that is refused: people who may not see a task may still send work on it. */
async function lookAtTask(taskId: string): Promise<VaskTask | null | undefined> {
  try {
    return unwrapHrmDetail((await getTaskDetail(taskId)).data);
  } catch (error) {
    if (isNoVerdict(error)) throw error;
    return undefined;
  }
}

/** The task, if it contains the item's work from an earlier attempt. */
const arrivedIn = (task: VaskTask | null | undefined, item: VaskOutboxItem): SentWork['found'] =>
  task && hasArrived(task, item) ? { task, at: Date.now() } : undefined;

/** The service's id of the evidence just sent. */
const evidenceIdIn = (answer: { data?: { data?: unknown } } | undefined) =>
  (answer?.data?.data as { id?: string } | null | undefined)?.id;

const isMine = (item: VaskOutboxItem) => isDoneBy(item, workerNow()?.id);

/** A conflict: the item's result would replace somebody else's in this task, which the person hasn't seen. */
type Conflict = { task: VaskTask; result: VaskOutboxItem & ResultWork };

/**
 * Sends the item unless the service already has it. Resolves to a `Conflict` if the person has to choose. Rejects if the
 * work was refused, or if nobody can tell whether it has arrived.
 */
async function deliver(item: VaskOutboxItem): Promise<SentWork | Conflict> {
  const { operation, payload } = item;
  const wasOut = hasBeenOut(item);
  const task = wasOut || operation === 'record_result' ? await lookAtTask(item.taskId) : undefined;
  const before = arrivedIn(task, item);
  if (before) return { found: before };
  if (task && wouldReplaceUnseen(task, item)) {
    // The person has a later result waiting: only that one is set against the colleague's, and this one isn't sent.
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
    // The refusal may only mean that the earlier attempt has arrived since the check above.
    const late = wasOut && !isNoVerdict(error) ? arrivedIn(await lookAtTask(item.taskId), item) : undefined;
    if (!late) throw error;
    return { found: late };
  }
}

async function remove(item: VaskOutboxItem): Promise<void> {
  if (item.operation === 'submit_evidence') removed = [...removed, { ...item, isRemoved: true }];
  await change((items) => items.filter(({ id }) => id !== item.id));
  void dropFile(item);
}

/** Deletes the file of a removed photo or video, once the task on the screen no longer shows it. */
async function dropFile(item: VaskOutboxItem): Promise<void> {
  if (item.operation !== 'submit_evidence') return;
  const { uri } = item.payload.file;
  await whenFileIsUnused(item.taskId, uri);
  await dropKeptFile(uri).catch(() => {});
  removed = removed.filter(({ id }) => id !== item.id);
}

/** Removes a refused item. The person's next result of the same item then replaces what this one was to replace. */
async function removeRefused(item: VaskOutboxItem): Promise<void> {
  const next = queue!.find((other) => other.id !== item.id && isMine(other) && replacesResult(item, other));
  if (next) await update(next, () => ({ seen: item.seen }));
  await remove(item);
}

const isAwaited = (item: VaskOutboxItem) => queue!.some((other) => waitsBehind(other, [item]));

/**
 * Sends an item that has just been stored, while the person waits. Without an answer it resolves to undefined, and the
 * item stays in the queue. Rejects when the service refuses the item, or has created the evidence but not received its
 * file; then the item is removed.
 */
export async function sendAtOnce(item: VaskOutboxItem) {
  try {
    // Somebody else may have signed in while the item was being stored.
    if (!isMine(item)) return undefined;
    const answer = await sendVaskOutboxItem(item);
    const url = item.operation === 'submit_evidence' ? item.payload.file.uri : undefined;
    if (isMine(item)) callSafely(() => showSentWork(item, { evidenceId: evidenceIdIn(answer), url }));
    await remove(item);
    return answer;
  } catch (error) {
    // If the report already waits for this photo, the photo is sent again: without it the report would be refused.
    const isLost = error instanceof EvidenceUploadError && !isAwaited(item);
    const isRefused = isLost || !isVaskOutboxRetryableError(error);
    // After a sign-out nobody would see the refusal: the item stays in the queue, and the person's next pass shows it.
    if (!isRefused || !isMine(item)) return undefined;
    await removeRefused(item);
    throw error;
  } finally {
    sentAtOnce.delete(item.id);
    // Send the work that had to wait for this item.
    if (isAwaited(item)) void sendWaiting();
  }
}

const messageOf = (error: unknown): string => {
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : 'Thao tác trong hàng đợi bị từ chối';
};

/**
 * The tasks whose work waits until the person has said whose result counts. "Để sau" (later) postpones the question
 * until the next `flushVaskOutbox`.
 */
const questions = new Map<string, 'open' | 'put off'>();
// An open question must not hold back work after the next sign-in.
goneWithSession(() => questions.clear());

/** Whether the item has to wait regardless of the network: for the answer to such a question, or for `sendAtOnce`. */
export const isHeldUp = (item: VaskOutboxItem): boolean => {
  const before = queue!.filter(({ id }) => sentAtOnce.has(id));
  return questions.has(item.taskId) || sentAtOnce.has(item.id) || waitsBehind(item, before);
};

/** Asks the person which result counts: only somebody who has seen a colleague's result may replace it. */
async function settle({ task, result }: Conflict): Promise<void> {
  questions.set(result.taskId, 'open');
  // If the colleague's result is chosen, the field must show it at once, not the one before.
  showResultOf(result.taskId, itemOf(task, result)!);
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
   * Tasks to fetch after the pass, because only the service knows their state: what others have recorded since, the
   * address of a photo, whether a task closed by itself, and why it no longer accepted work.
   */
  toLoad: Set<string>;
  /** What was refused, and why. Each toast replaces the one before, so each lists all refusals. */
  refusals: Set<string>;
};

/** Sends one item. Resolves to false if the pass has to end. */
async function sendOne(item: VaskOutboxItem, { toLoad, refusals }: Pass): Promise<boolean> {
  // Left by a newer version of the app: this one doesn't know the operation.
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
    // Somebody else has signed in: go on with their work. This item waits for its owner, who is shown any refusal.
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
 * Sends the signed-in person's waiting work, one item after the other. Ends at the first item that can't be sent: later
 * ones may depend on it.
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
