import { z } from 'zod';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { leavePath, PATH } from '@/utils/routePaths';
import type { ApprovalAssignment, ApprovalSession, DecisionRequest, DecisionType } from '../approvalsApi';

export const DECISION_TYPES = ['approved', 'rejected', 'returned'] as const satisfies readonly DecisionType[];

export const MAX_REASON = 200;

const { LEAVE_CREATE, OT_CREATE, SHIFT_SWAP_CREATE, CORRECTION_CREATE, MY_CORRECTIONS } = PATH.HRM;

type Route = typeof LEAVE_CREATE | typeof OT_CREATE | typeof SHIFT_SWAP_CREATE | typeof CORRECTION_CREATE;

const RESUBMIT_ROUTE_BY_CODE = new Map<string, Route>([
  ['nghi_phep', LEAVE_CREATE],
  ['tang_ca', OT_CREATE],
  ['doi_ca', SHIFT_SWAP_CREATE],
  ['dieu_chinh_cong', CORRECTION_CREATE],
  ['correction', CORRECTION_CREATE],
]);
const RESUBMIT_ROUTE_BY_PREFIX: readonly (readonly [RegExp, Route])[] = [
  [/^leave(?!_cancellation)/, LEAVE_CREATE],
  [/^(ot|overtime)/, OT_CREATE],
  [/^(shift_swap|swap)/, SHIFT_SWAP_CREATE],
  [/^(correction|shift_correction)/, CORRECTION_CREATE],
];

/** The form for filing a request of this type again. */
export const resubmitRouteFromCode = (code: string): Route | undefined =>
  RESUBMIT_ROUTE_BY_CODE.get(code) ?? RESUBMIT_ROUTE_BY_PREFIX.find(([prefix]) => prefix.test(code))?.[1];

/** Types whose returned requests are changed and sent again, not filed anew. */
const KEPT_WHEN_RETURNED = ['attendance_correction', 'attendance_regularization'];

const resubmitRoute = (code: string) =>
  KEPT_WHEN_RETURNED.includes(code) ? MY_CORRECTIONS : resubmitRouteFromCode(code);

const isLeave = (code: string) => code === 'nghi_phep' || code.startsWith('leave');

/** The viewer's own step, while the request waits for them. */
const pendingAssignmentOf = (
  { status, assignments }: ApprovalSession,
  viewerId: string | undefined,
): ApprovalAssignment | undefined =>
  status === 'processing' && viewerId
    ? (assignments ?? []).find((each) => each.status === 'pending' && each.assigneeId === viewerId)
    : undefined;

/** What the viewer can do with a request: at most one of deciding, sending it again and opening the leave. */
export function sessionRights(session: ApprovalSession, viewerId: string | undefined) {
  const { submitterId, status, ownerEntityId } = session;
  const code = session.requestTypeCode ?? '';
  const assignment = pendingAssignmentOf(session, viewerId);
  if (assignment) return { assignment };
  if (!viewerId || viewerId !== submitterId) return {};
  const resubmit = status === 'pending_employee_input' ? resubmitRoute(code) : undefined;
  if (resubmit) return { resubmit };
  return isLeave(code) && ownerEntityId ? { leave: leavePath(ownerEntityId) } : {};
}

const COMPLIANCE_FLAG_KEYS = [
  'complianceWarning',
  'compliance_warning',
  'hasComplianceWarning',
  'has_compliance_warning',
];
const COMPLIANCE_LIST_KEYS = ['complianceWarnings', 'compliance_warnings', 'warnings'];

/** Whether the request breaks a rule of labour law or of the roster. Approving it then needs a reason. */
export function detectComplianceWarning(contextData: ApprovalSession['contextData']): boolean {
  if (!contextData) return false;
  const isFilled = (value: unknown) => Array.isArray(value) && value.length > 0;
  return (
    COMPLIANCE_FLAG_KEYS.some((key) => contextData[key] === true) ||
    COMPLIANCE_LIST_KEYS.some((key) => isFilled(contextData[key]))
  );
}

const optionalText = (name: string) =>
  z.string().trim().max(MAX_REASON, `${name} tối đa ${MAX_REASON} ký tự.`).optional();

export const decisionSchema = z
  .object({
    assignmentId: z.guid(),
    action: z.enum(DECISION_TYPES),
    reason: optionalText('Lý do'),
    comment: optionalText('Ghi chú'),
    sourceChannel: z.literal('mobile'),
  })
  .refine(({ action, reason = '' }) => action === 'approved' || reason.length >= HRM_REASON_MIN, {
    path: ['reason'],
    message: `Vui lòng nhập lý do tối thiểu ${HRM_REASON_MIN} ký tự.`,
  });

/** The body of a decision; undefined if it is invalid, such as a rejection without a reason. */
export function decisionRequest(
  { contextData }: ApprovalSession,
  { id: assignmentId }: ApprovalAssignment,
  action: DecisionType,
  text?: string,
): DecisionRequest | undefined {
  const words = text?.trim() || undefined;
  const isReason = action !== 'approved' || detectComplianceWarning(contextData);
  const told = words && (isReason ? { reason: words } : { comment: words });
  return decisionSchema.safeParse({ assignmentId, action, ...told, sourceChannel: 'mobile' }).data;
}
