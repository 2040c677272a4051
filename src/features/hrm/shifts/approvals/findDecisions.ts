import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import {
  getRegularization,
  getShiftSwap,
  listCorrectionRequests,
  listShiftApprovalsInbox,
  type ShiftApprovalBulkBody,
  type ShiftApprovalBulkResult,
  type ShiftApprovalType,
} from '../shiftRequestsApi';

/** Fetches the status of requests that have left the inbox; undefined for a bypass, whose status can't be read. */
async function readStatuses(type: ShiftApprovalType, ids: string[]): Promise<(string | undefined)[]> {
  if (type === 'correction') {
    const held = unwrapHrmList((await listCorrectionRequests()).data);
    return ids.map((id) => held.find((request) => request.id === id)?.status);
  }
  const read = { swap: getShiftSwap, regularization: getRegularization, bypass: undefined }[type];
  return Promise.all(ids.map(async (id) => read && unwrapHrmDetail<{ status: string }>((await read(id)).data)?.status));
}

/**
 * Resolves to the results of a decision whose answer got lost, or to undefined if all its requests still wait. Rejects
 * if some have left the inbox but the status of none is known: a colleague may have decided them.
 */
export async function findDecisions({
  action,
  items,
}: ShiftApprovalBulkBody): Promise<ShiftApprovalBulkResult | undefined> {
  const waiting = new Set((await readAllHrmPages(listShiftApprovalsInbox)).map(({ id }) => id));
  const gone = items.filter(({ id }) => !waiting.has(id));
  if (!gone.length) return undefined;
  const wanted = action === 'approve' ? 'approved' : 'rejected';
  const statuses = await readStatuses(
    gone[0]!.type,
    gone.map(({ id }) => id),
  );
  if (!statuses.some(Boolean)) throw MAY_BE_ANOTHER;
  const results = items.map(({ id }) => {
    const status = statuses[gone.findIndex((item) => item.id === id)];
    if (waiting.has(id)) return { id, success: false, error: { message: 'Đơn vẫn đang chờ duyệt. Hãy thử lại.' } };
    if (status === wanted) return { id, success: true };
    const message = status ? 'Đơn đã được xử lý từ nơi khác' : 'Đơn không còn chờ duyệt, chưa rõ kết quả';
    return { id, success: false, error: { message } };
  });
  return { failed: results.filter(({ success }) => !success).length, items: results };
}
