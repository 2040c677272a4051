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

/** The result that the screen has shown so far and that this work replaces. */
function seenBefore(work: TaskWork, waiting: readonly VaskOutboxItem[]): KnownResult | null | undefined {
  if (work.operation !== 'record_result') return undefined;
  const own = waiting.findLast((item) => replacesResult(work, item));
  if (own) return { ...own.payload, actedAt: own.actedAt };
  const task = queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(work.taskId));
  return task && (itemOf(task, work)?.outcome ?? null);
}

/**
 * Stores work on a task first and then sends it, so that closing the app in between loses nothing. The work stays in
 * the queue while the service can't be reached, or while earlier work must arrive first. Rejects when the service
 * refuses the work, or has created the evidence but not received its file.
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
