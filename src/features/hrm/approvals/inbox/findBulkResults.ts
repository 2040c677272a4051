import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmRefusal, readHrmError } from '@/utils/hrm/hrmErrors';
import { getSession, type ApprovalSessionStatus, type BulkDecision, type BulkDecisionResult } from '../approvalsApi';
import { readInboxPage } from '../useApprovalsQueries';

type Result = BulkDecisionResult['results'][number];

const failed = (sessionId: string, message: string): Result => ({ sessionId, success: false, error: { message } });

/** The statuses that a request can have after the decision. An approved one may still wait for its next step. */
const LEADS_TO: Record<BulkDecision['type'], readonly ApprovalSessionStatus[]> = {
  approved: ['processing', 'approved'],
  rejected: ['rejected'],
};

/** Whether a request that no longer waits for this person was decided as they wanted, or differently by others. */
async function decidedAs(type: BulkDecision['type'], sessionId: string, myId?: string): Promise<Result> {
  try {
    const session = unwrapHrmDetail((await getSession(sessionId)).data);
    const hasDecided =
      !!myId && session?.assignments?.some((each) => each?.assigneeId === myId && each.status !== 'pending');
    // The decisions may be those of other steps, and this person's delegation may have ended.
    if (session?.status === 'processing' && !hasDecided) return failed(sessionId, 'Đơn này không còn chờ bạn duyệt');
    // Check the status, too: a request that was rejected later still lists the approval of an earlier step.
    return session && LEADS_TO[type].includes(session.status) && session.decisions?.some((each) => each?.type === type)
      ? { sessionId, success: true }
      : failed(sessionId, 'Đơn đã được xử lý từ nơi khác');
  } catch (error) {
    if (!isHrmRefusal(error)) throw error;
    return failed(sessionId, readHrmError(error).message);
  }
}

/** Finds out what became of each request after a bulk decision without an answer; `waiting`: ids still in the inbox. */
export async function findBulkResults({ sessionIds, type }: BulkDecision, myId?: string) {
  const inbox = await readAllHrmPages(readInboxPage);
  const waiting = new Set(inbox.map(({ sessionId }) => sessionId));
  const results = await Promise.all(
    sessionIds.map((id) =>
      waiting.has(id) ? failed(id, 'Đơn vẫn đang chờ duyệt. Hãy thử lại.') : decidedAs(type, id, myId),
    ),
  );
  return { waiting, results };
}
