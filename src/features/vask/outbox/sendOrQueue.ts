import { callSafely } from '@/utils/callSafely';
import { EvidenceUploadError } from '../data/evidenceApi';
import { showSentWork } from './showSentWork';
import { isDoneBy, type TaskWork, waitsBehind } from './taskWork';
import {
  enqueueVaskOutboxItem,
  ensureVaskOutboxLoaded,
  evidenceIdIn,
  flushVaskOutbox,
  isVaskOutboxRetryableError,
  sendVaskOutboxItem,
} from './vaskOutbox';
import { tapperId } from './worker';

export const QUEUED = { queued: true, message: 'Mất mạng — đã lưu, đang xếp hàng gửi sau' } as const;

/**
 * Sends what somebody has just done for a task, or keeps it on the phone while the service is out of reach. Rejects when
 * the service refuses it, or has a record of the evidence without its file.
 */
export async function sendOrQueue(work: TaskWork) {
  const personId = tapperId();
  const waiting = (await ensureVaskOutboxLoaded()).filter((item) => isDoneBy(item, personId));
  const isOut = !waitsBehind(work, waiting);
  if (isOut)
    try {
      const answer = await sendVaskOutboxItem(work);
      const url = work.operation === 'submit_evidence' ? work.payload.file.uri : undefined;
      if (tapperId() === personId) callSafely(() => showSentWork(work, { evidenceId: evidenceIdIn(answer), url }));
      return answer;
    } catch (error) {
      if (error instanceof EvidenceUploadError || !isVaskOutboxRetryableError(error)) throw error;
    }
  await enqueueVaskOutboxItem({ ...work, personId, isOut });
  void flushVaskOutbox();
  return QUEUED;
}
