import { queryClient } from '@/services/query/queryClient';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskTaskDetailKeys } from '../vaskKeys';
import {
  isDoneBy,
  type KnownResult,
  replacesResult,
  type TaskWork,
  type VaskOutboxItem,
  waitsBehind,
} from './taskWork';
import {
  enqueueVaskOutboxItem,
  ensureVaskOutboxLoaded,
  flushVaskOutbox,
  getVaskOutboxSnapshot,
  isHeldUp,
  sendAtOnce,
} from './vaskOutbox';
import { itemOf } from './workOnTask';
import { tapperId } from './worker';

export const QUEUED = { queued: true, message: 'Mất mạng — đã lưu, đang xếp hàng gửi sau' } as const;
const SAVED = { queued: true, message: 'Đã lưu, đang xếp hàng gửi sau' } as const;

/** The result that this one replaces on the screen. */
function seenBefore(work: TaskWork, waiting: readonly VaskOutboxItem[]): KnownResult | null | undefined {
  if (work.operation !== 'record_result') return undefined;
  const own = waiting.findLast((item) => replacesResult(work, item));
  if (own) return { ...own.payload, actedAt: own.actedAt };
  const task = queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(work.taskId));
  return task && (itemOf(task, work)?.outcome ?? null);
}

/**
 * Stores what somebody has just done for a task, then sends it: closing the app while it is being sent must not lose it.
 * It stays in the queue while the service is out of reach, or while earlier work has to arrive first. Rejects when the
 * service refuses it, or has a record of the evidence without its file.
 */
export async function sendOrQueue(work: TaskWork) {
  const personId = tapperId();
  await ensureVaskOutboxLoaded();
  const waiting = getVaskOutboxSnapshot().filter((item) => isDoneBy(item, personId));
  const waits = waitsBehind(work, waiting);
  const item = await enqueueVaskOutboxItem({ ...work, personId, isOut: !waits, seen: seenBefore(work, waiting) });
  const told = waits && isHeldUp(item) ? SAVED : QUEUED;
  const answer = waits ? undefined : await sendAtOnce(item);
  if (answer) return answer;
  void flushVaskOutbox();
  return told;
}
