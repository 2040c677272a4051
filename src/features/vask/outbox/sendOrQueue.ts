import { queryClient } from '@/services/query/queryClient';
import { callSafely } from '@/utils/callSafely';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { EvidenceUploadError } from '../data/evidenceApi';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { showSentWork } from './showSentWork';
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
  evidenceIdIn,
  flushVaskOutbox,
  hasRival,
  isVaskOutboxRetryableError,
  sendVaskOutboxItem,
} from './vaskOutbox';
import { itemOf } from './workOnTask';
import { tapperId } from './worker';

export const QUEUED = { queued: true, message: 'Mất mạng — đã lưu, đang xếp hàng gửi sau' } as const;
/** Whoever sends the queue asks whose result counts. */
export const UNDECIDED = {
  queued: true,
  message: 'Người khác đã ghi kết quả khác — của bạn đã lưu, chưa gửi',
} as const;

/** The result that this one replaces on the screen. */
function seenBefore(work: TaskWork, waiting: readonly VaskOutboxItem[]): KnownResult | null | undefined {
  if (work.operation !== 'record_result') return undefined;
  const own = waiting.findLast((item) => replacesResult(work, item));
  if (own) return { ...own.payload, actedAt: own.actedAt };
  const task = queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(work.taskId));
  return task && (itemOf(task, work)?.outcome ?? null);
}

/**
 * Sends what somebody has just done for a task, or keeps it on the phone while the service is out of reach, or holds a
 * result that they haven't seen. Rejects when the service refuses it, or has a record of the evidence without its file.
 */
export async function sendOrQueue(work: TaskWork) {
  const personId = tapperId();
  const waiting = (await ensureVaskOutboxLoaded()).filter((item) => isDoneBy(item, personId));
  const seen = seenBefore(work, waiting);
  let isOut = false;
  let isUndecided = false;
  if (!waitsBehind(work, waiting))
    try {
      isUndecided = await hasRival({ ...work, seen });
      // During the look somebody else may have signed in.
      if (!isUndecided && tapperId() === personId) {
        isOut = true;
        const answer = await sendVaskOutboxItem(work);
        const url = work.operation === 'submit_evidence' ? work.payload.file.uri : undefined;
        if (tapperId() === personId) callSafely(() => showSentWork(work, { evidenceId: evidenceIdIn(answer), url }));
        return answer;
      }
    } catch (error) {
      if (error instanceof EvidenceUploadError || !isVaskOutboxRetryableError(error)) throw error;
    }
  await enqueueVaskOutboxItem({ ...work, personId, isOut, seen });
  void flushVaskOutbox();
  return isUndecided ? UNDECIDED : QUEUED;
}
