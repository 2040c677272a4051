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
  hasOpenQuestion,
  isVaskOutboxRetryableError,
  sendVaskOutboxItem,
} from './vaskOutbox';
import { itemOf } from './workOnTask';
import { tapperId } from './worker';

export const QUEUED = { queued: true, message: 'Mất mạng — đã lưu, đang xếp hàng gửi sau' } as const;
const BEHIND_QUESTION = { queued: true, message: 'Đã lưu, đang xếp hàng gửi sau' } as const;

/** The result that this one replaces on the screen. */
function seenBefore(work: TaskWork, waiting: readonly VaskOutboxItem[]): KnownResult | null | undefined {
  if (work.operation !== 'record_result') return undefined;
  const own = waiting.findLast((item) => replacesResult(work, item));
  if (own) return { ...own.payload, actedAt: own.actedAt };
  const task = queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(work.taskId));
  return task && (itemOf(task, work)?.outcome ?? null);
}

/**
 * Sends what somebody has just done for a task, or keeps it on the phone while the service is out of reach. Rejects when
 * the service refuses it, or has a record of the evidence without its file.
 */
export async function sendOrQueue(work: TaskWork) {
  const personId = tapperId();
  const waiting = (await ensureVaskOutboxLoaded()).filter((item) => isDoneBy(item, personId));
  const seen = seenBefore(work, waiting);
  const waits = waitsBehind(work, waiting);
  // While the queue was read somebody else may have signed in.
  const isOut = !waits && tapperId() === personId;
  if (isOut)
    try {
      const answer = await sendVaskOutboxItem(work);
      const url = work.operation === 'submit_evidence' ? work.payload.file.uri : undefined;
      if (tapperId() === personId) callSafely(() => showSentWork(work, { evidenceId: evidenceIdIn(answer), url }));
      return answer;
    } catch (error) {
      if (error instanceof EvidenceUploadError || !isVaskOutboxRetryableError(error)) throw error;
    }
  const told = waits && hasOpenQuestion(work.taskId) ? BEHIND_QUESTION : QUEUED;
  await enqueueVaskOutboxItem({ ...work, personId, isOut, seen });
  void flushVaskOutbox();
  return told;
}
