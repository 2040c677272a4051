import { z } from 'zod';
import {
  APPROVAL_DEADLINE_DEFAULT_MINUTES,
  isApprovalOverdue,
  REMEDIATION_DUE_DEFAULT_HOURS,
} from '@/utils/vask/acceptance';
import { joinWithDots } from '@/utils/joinWithDots';
import { TASK_STATUS_LABEL } from '@/utils/vask/taskLabels';
import type { VaskChecklistItem, VaskTask } from '@/utils/vask/taskRecords';
import { formatVaskMoment, vaskIctDay, vaskParseMs, vaskSpan } from '@/utils/vask/vaskTime';
import type { ApprovalConclusion } from '../data/reviewApi';

/** The manager's verdict on one checklist item. */
export type ItemVerdict = {
  checklistItemId: string;
  name: string;
  failed: boolean;
  failReason: string;
  /** The item already has an open remediation task, which the failure joins. */
  alreadyMerging: boolean;
  /** Who has to put it right, and by when. */
  assigneeId: string;
  assigneeName: string;
  dueAt: string;
  approvalDueAt: string;
};

/** The cards and the verdicts both follow this order. */
export const checklistOf = ({ checklist }: Pick<VaskTask, 'checklist'>): VaskChecklistItem[] =>
  [...(checklist ?? [])].sort((one, other) => one.order - other.order);

/** The task as the manager opened it, with the remediation tasks open now. Returns `task` itself if none changed. */
export function withOpenRepairs<Task extends VaskTask>(task: Task, present: VaskTask): Task {
  const repairs = new Map(checklistOf(present).map((item) => [item.id, item.openRemediationTaskId]));
  const hasChanged = ({ id, openRemediationTaskId }: VaskChecklistItem) =>
    repairs.has(id) && repairs.get(id) !== openRemediationTaskId;
  if (!checklistOf(task).some(hasChanged)) return task;
  const checklist = task.checklist.map((item) =>
    hasChanged(item) ? { ...item, openRemediationTaskId: repairs.get(item.id) } : item,
  );
  return { ...task, checklist };
}

/** At first everything has passed. */
export const verdictsOf = (task: VaskTask): ItemVerdict[] =>
  checklistOf(task).map(({ id, name, openRemediationTaskId }) => ({
    checklistItemId: id,
    name,
    failed: false,
    failReason: '',
    alreadyMerging: !!openRemediationTaskId,
    assigneeId: task.assignee?.id ?? '',
    assigneeName: task.assignee?.fullName ?? '',
    dueAt: '',
    approvalDueAt: '',
  }));

/** Updates the verdicts after remediation tasks have been opened or closed elsewhere. */
export function afterRepairs(verdicts: readonly ItemVerdict[], task: VaskTask): ItemVerdict[] {
  const merging = new Set(
    checklistOf(task).flatMap(({ id, openRemediationTaskId }) => (openRemediationTaskId ? id : [])),
  );
  return verdicts.map((verdict) => ({ ...verdict, alreadyMerging: merging.has(verdict.checklistItemId) }));
}

const later = (time: number, minutes: number) => new Date(time + minutes * 60_000).toISOString();

/** Switches an item between passed and failed. A failed item gets default deadlines; what was filled in is kept. */
export function turnedOver(verdict: ItemVerdict, completedAt: string | null | undefined, now: number): ItemVerdict {
  const failed = !verdict.failed;
  if (!failed || verdict.alreadyMerging) return { ...verdict, failed };
  const dueAt = verdict.dueAt || later(vaskParseMs(completedAt) ?? now, REMEDIATION_DUE_DEFAULT_HOURS * 60);
  const approvalDueAt = verdict.approvalDueAt || later(vaskParseMs(dueAt) ?? now, APPROVAL_DEADLINE_DEFAULT_MINUTES);
  return { ...verdict, failed, dueAt, approvalDueAt };
}

export const needsRepair = ({ failed, alreadyMerging }: ItemVerdict): boolean => failed && !alreadyMerging;

const trimmed = z.string().trim();
const MISSING = {
  failReason: 'Bắt buộc ghi lý do cho đầu việc không đạt.',
  assigneeId: 'Chọn người xử khắc phục.',
  dueAt: 'Hạn hoàn thành không được để trống.',
  approvalDueAt: 'Hạn nghiệm thu không được để trống.',
} as const;

export const approvalConcludeItemSchema = z
  .object({
    checklistItemId: z.string().min(1),
    name: z.string(),
    failed: z.boolean(),
    failReason: trimmed,
    alreadyMerging: z.boolean(),
    assigneeId: trimmed,
    assigneeName: trimmed,
    dueAt: z.string(),
    approvalDueAt: z.string(),
  })
  .superRefine((verdict, context) => {
    const asked = needsRepair(verdict)
      ? (['failReason', 'assigneeId', 'dueAt', 'approvalDueAt'] as const)
      : verdict.failed
        ? (['failReason'] as const)
        : [];
    for (const field of asked)
      if (!verdict[field]) context.addIssue({ code: 'custom', path: [field], message: MISSING[field] });
  });
export const approvalConcludeSchema = z.object({ items: z.array(approvalConcludeItemSchema) });

/** The request for verdicts that the schema has accepted. */
export const conclusionOf = (taskId: string, verdicts: readonly ItemVerdict[]): ApprovalConclusion => ({
  taskId,
  failedItems: verdicts
    .filter(({ failed }) => failed)
    .map(({ checklistItemId, failReason }) => ({ checklistItemId, reason: failReason })),
  remediationAssignments: verdicts.filter(needsRepair).map(({ checklistItemId, assigneeId, dueAt, approvalDueAt }) => ({
    checklistItemId,
    assigneeId,
    dueAt,
    approvalDueAt,
  })),
});

/** Who reported the task done and when, and by when it should be accepted. */
export function reportSummary(task: VaskTask, now: number): { text: string; isOverdue: boolean } {
  const at = (time: string | null | undefined) => formatVaskMoment(time, vaskIctDay(now));
  const [reported, due] = [at(task.completedAt), at(task.approvalDueAt)];
  const isOverdue = isApprovalOverdue(task, now);
  const minutesLate = (now - (vaskParseMs(task.approvalDueAt) ?? now)) / 60_000;
  const doer = task.assignee?.fullName || TASK_STATUS_LABEL.unassigned;
  const text = joinWithDots(
    reported ? `${doer} báo xong ${reported}` : doer,
    due && `duyệt trước ${due}`,
    isOverdue && minutesLate > 0 && `quá hạn ${vaskSpan(minutesLate)}`,
  );
  return { text, isOverdue };
}
