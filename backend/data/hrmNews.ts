/*
 * Turns writes into notifications by comparing states: the middleware lets a write run, then
 * compares the approval sessions and shift swaps with the statuses remembered from before. A
 * session that is new or has another status goes to tellOfSession, which picks the receivers and
 * the text; a swap counts only when it first appears and waits for its partner. The remembered map
 * is shared between requests and replaced at each comparison, so the next write does not announce
 * the same status again.
 */
import type { ApprovalSessionStatus } from '@/features/hrm/approvals/approvalsApi';
import type { MiddlewareHandler } from 'hono';
import { held } from '../held';
import { syncSessions } from './hrmApprovalLinks';
import { assignmentsOf, sessions, type RequestTypeCode, type Session } from './hrmApprovals';
import { employeeOf } from './hrmEmployees';
import { notify } from './hrmNotifications';
import { currentSwaps } from './hrmShiftRequests';

const categories: Partial<Record<RequestTypeCode, string>> = {
  leave_request: 'leave',
  leave_cancellation: 'leave',
  overtime_request: 'overtime',
  shift_swap: 'shift',
  attendance_correction: 'correction',
  attendance_regularization: 'correction',
};

const outcomes: Partial<Record<ApprovalSessionStatus, string>> = {
  approved: 'đã được duyệt',
  rejected: 'bị từ chối',
  pending_employee_input: 'cần bổ sung',
};

const shown = (name: string) => name.toLowerCase();

/** Notifies the approvers of a new request, and its submitter of the decision. */
function tellOfSession(session: Session): void {
  const { id, status, requestTypeCode: code, requestTypeName, submitterId, submitterName, summary } = session;
  if (status === 'processing')
    return notify(
      assignmentsOf(session).map(({ assigneeId }) => assigneeId!),
      {
        category: 'approval',
        title: `${submitterName} gửi đơn ${shown(requestTypeName!)}`,
        body: summary,
        refType: 'approval_session',
        refId: id,
      },
    );
  // A status without an entry in `outcomes` ends here, and the submitter hears nothing.
  const outcome = outcomes[status!];
  if (!outcome) return;
  const refType = code === 'attendance_correction' ? 'correction_request' : code;
  // An owner id such as `abc:cancel` loses its suffix, so `refId` becomes `abc`. A code without a
  // category falls back to `system`.
  notify([submitterId], {
    category: categories[code] ?? 'system',
    title: `Đơn ${shown(requestTypeName!)} ${outcome}`,
    body: summary,
    refType,
    refId: session.ownerEntityId.replace(/:cancel$/, ''),
  });
}

/** The status of every session and swap after the last write, to find what the next one changes. */
const known = held<Map<string, string> | undefined>(() => undefined);

/**
 * Stores the new statuses before telling anybody, while `before` keeps the old ones for the
 * comparison. With `tell` false it only records them.
 */
function look(tell: boolean): void {
  syncSessions();
  const before = known.value ?? new Map<string, string>();
  known.value = new Map([
    ...sessions.value.map(({ id, status }) => [id, status!] as const),
    ...currentSwaps().map(({ id, status }) => [id, status!] as const),
  ]);
  if (!tell) return;
  for (const session of sessions.value) if (before.get(session.id) !== session.status) tellOfSession(session);
  for (const { id, status, proposerEmployeeId, partnerEmployeeId, note } of currentSwaps())
    if (!before.has(id) && status === 'pending_partner_response')
      notify([partnerEmployeeId], {
        category: 'shift',
        title: `${employeeOf(proposerEmployeeId)?.fullName} muốn đổi ca với bạn`,
        body: note || 'Xem hai ca rồi trả lời.',
        refType: 'shift_swap',
        refId: id,
      });
}

/** After each write to the HRM services, notifies the people whom the change concerns. */
export const withNews: MiddlewareHandler = async (c, next) => {
  const isWrite = c.req.method !== 'GET' && c.req.method !== 'OPTIONS';
  // The first write needs a baseline taken before it runs; otherwise all existing sessions would
  // look new and be announced.
  if (isWrite && !known.value) look(false);
  await next();
  if (isWrite) look(true);
};
