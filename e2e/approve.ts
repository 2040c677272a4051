/*
 * Walks the manager's inbox session by session until one turns out to belong to the given record,
 * then posts an approval for that session.
 */
import type { ApprovalInboxItem, ApprovalSession } from '@/features/hrm/approvals/approvalsApi';
import type { BackEnd } from './fixtures';

/** Approves a request from the manager's inbox. `ownerEntityId` is the id of the leave, overtime or other record. */
export async function approve(backEnd: BackEnd, ownerEntityId: string) {
  const read = async <T>(path: string) =>
    (await backEnd.request<{ data: T }>('manager', 'GET', `/hrm-approvals/v1/${path}`)).data;
  for (const { sessionId } of await read<ApprovalInboxItem[]>('inbox?limit=99')) {
    const session = await read<ApprovalSession>(`sessions/${sessionId}`);
    if (session.ownerEntityId !== ownerEntityId) continue;
    // A decision names one assignment within the session, so the first that is still pending is
    // taken; a matching session without one throws here.
    const assignmentId = session.assignments!.find(({ status }) => status === 'pending')!.id;
    const decision = { assignmentId, action: 'approved', sourceChannel: 'mobile' };
    return backEnd.request('manager', 'POST', `/hrm-approvals/v1/sessions/${sessionId}/decisions`, decision);
  }
  throw new Error('The request is in nobody’s inbox');
}
