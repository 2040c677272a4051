import { z } from 'zod';
import { CASCADE_DECISION } from '@/utils/vask/taskCodes';
import { TASK_STATUS_LABEL } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import type { CascadedTaskDecision } from '../data/reviewApi';

const needed = (message: string) => z.string().trim().min(1, message);

export const cancelTaskSchema = z.object({ reason: needed('Vui lòng nhập lý do huỷ.') });
export const cancelChainSchema = z.object({ reason: needed('Vui lòng nhập lý do huỷ cả chuỗi.') });
export const deadlineExtensionRequestSchema = z.object({
  reason: needed('Vui lòng nhập lý do đề nghị nới hạn.'),
  requestedDueAt: z.string().optional(),
});

/** For a task of a bulk cancel, whose request has already given the reason. */
export const cascadeDecisionBulkSchema = z.object({
  decision: z.enum(CASCADE_DECISION),
  reason: z.string().trim().optional(),
  newDueAt: z.string().optional(),
});
export const cascadeDecisionSchema = cascadeDecisionBulkSchema.superRefine(
  ({ decision, reason, newDueAt }, context) => {
    const message =
      decision === CASCADE_DECISION.CANCEL ? 'Vui lòng nhập lý do huỷ.' : newDueAt && 'Đặt lại hạn phải kèm lý do.';
    if (message && !reason) context.addIssue({ code: 'custom', path: ['reason'], message });
  },
);

/** Leaves out the fields that don't belong to the decision. */
export function cascadedDecisionOf(
  taskId: string,
  { decision, reason, newDueAt }: z.infer<typeof cascadeDecisionBulkSchema>,
): CascadedTaskDecision {
  if (decision === CASCADE_DECISION.CANCEL) return { taskId, decision, reason };
  return newDueAt ? { taskId, decision, reason, newDueAt } : { taskId, decision };
}

/** How to cancel a task. "defer" doesn't cancel it, but asks for a later deadline. */
export type CancelWay = 'plain' | 'replace' | 'chain' | 'defer';

/** What the cancel sheet shows. For the remediation of an important task, the person first chooses how to go on. */
export function cancelView({
  canCancel,
  isMine,
  task,
  chosen,
}: {
  canCancel: boolean;
  isMine: boolean;
  task: Pick<VaskTask, 'originTaskId' | 'originImportant'>;
  chosen?: Exclude<CancelWay, 'plain'>;
}): 'forbidden' | 'own' | 'choice' | CancelWay {
  if (!canCancel) return 'forbidden';
  if (isMine) return 'own';
  return task.originTaskId && task.originImportant ? (chosen ?? 'choice') : 'plain';
}

/** Says what approving a bulk cancel does, with the number of tasks if it is known. */
export function consequenceText(wholeDay: boolean, count?: number | null): string {
  const isKnown = typeof count === 'number';
  if (!wholeDay)
    return isKnown
      ? `Sẽ huỷ ${count} công việc chưa báo xong của phiên.`
      : 'Duyệt thì mọi công việc chưa báo xong của phiên này bị huỷ có vết; công việc quan trọng vẫn quyết từng dòng.';
  return isKnown
    ? `${count} việc sẽ bị huỷ — mọi việc theo ca và theo ngày chưa báo xong của ngày này, không hoàn tác được; công việc quan trọng vẫn quyết từng dòng.`
    : 'Duyệt thì mọi việc theo ca và theo ngày chưa báo xong của ngày này bị huỷ có vết, không hoàn tác được; công việc quan trọng vẫn quyết từng dòng.';
}

/** Says how a task was already decided, by a colleague or by an earlier tap of one's own. */
export function decidedBefore({ status, cancellation, approvalConclusion }: VaskTask): string {
  const who = (cancellation?.cancelledBy ?? approvalConclusion?.approvedBy)?.fullName;
  return `Việc này đã được ${who ? `${who} ` : ''}quyết: ${TASK_STATUS_LABEL[status] ?? 'đã đóng'}.`;
}
