import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmRefusal, readHrmError } from '@/utils/hrm/hrmErrors';
import { getSession, type ApprovalSessionStatus, type BulkDecision, type BulkDecisionResult } from '../approvalsApi';
import { readInboxPage } from '../useApprovalsQueries';

type Result = BulkDecisionResult['results'][number];

const failed = (sessionId: string, message: string): Result => ({ sessionId, success: false, error: { message } });

/** Where such a decision leaves a request: there may be another step. */
const LEADS_TO: Record<BulkDecision['type'], readonly ApprovalSessionStatus[]> = {
  approved: ['processing', 'approved'],
  rejected: ['rejected'],
};

/** How a request that no longer waits for the person was decided: somebody else may have been faster. */
async function decidedAs(type: BulkDecision['type'], sessionId: string): Promise<Result> {
  try {
    const session = unwrapHrmDetail((await getSession(sessionId)).data);
    // The approval of an earlier step isn't this one, when the request has been refused since.
    return session && LEADS_TO[type].includes(session.status) && session.decisions?.some((each) => each?.type === type)
      ? { sessionId, success: true }
      : failed(sessionId, 'Đơn đã được xử lý từ nơi khác');
  } catch (error) {
    if (!isHrmRefusal(error)) throw error;
    return failed(sessionId, readHrmError(error).message);
  }
}

/** What the service made of a decision on many requests, whose answer got lost; `waiting` are those left in the inbox. */
export async function findBulkResults({ sessionIds, type }: BulkDecision) {
  const inbox = await readAllHrmPages(readInboxPage);
  const waiting = new Set(inbox.map(({ sessionId }) => sessionId));
  const results = await Promise.all(
    sessionIds.map((id) =>
      waiting.has(id) ? failed(id, 'Đơn vẫn đang chờ duyệt. Hãy thử lại.') : decidedAs(type, id),
    ),
  );
  return { waiting, results };
}
