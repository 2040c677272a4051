import { CLOSED_TASK_STATUSES, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isSameTime } from '@/utils/vask/vaskTime';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import type { ApprovalConclusion } from '../data/reviewApi';
import { decidedBefore } from '../decisions/decisionRules';
import type { FoundDecision } from '../decisions/findDecision';

const repairsOf = ({ checklist }: VaskTask) =>
  new Map(checklist.flatMap(({ id, openRemediationTaskId: repair }) => (repair ? [[id, repair] as const] : [])));

/** Whether the result is the same, and each failed item has a remediation task with the same person and deadline. */
async function isConcludedSo(
  task: VaskTask,
  { failedItems, remediationAssignments: asked }: ApprovalConclusion,
  before: VaskTask,
): Promise<boolean> {
  if (task.status !== (failedItems.length ? TASK_STATUS.FAILED : TASK_STATUS.PASSED)) return false;
  const [known, now] = [repairsOf(before), repairsOf(task)];
  if ([...now].filter(([itemId]) => !known.has(itemId)).length !== asked.length) return false;
  const repairs = await Promise.all(
    asked.map(async ({ checklistItemId, assigneeId, dueAt }) => {
      const repairId = now.get(checklistItemId);
      const repair = repairId && (await fetchTaskDetail(repairId));
      return !!repair && repair.assignee?.id === assigneeId && isSameTime(repair.dueAt, dueAt);
    }),
  );
  return repairs.every(Boolean);
}

/** Looks for a conclusion at the service. `before` is the task as it was when the manager opened it. */
export async function findConclusion(conclusion: ApprovalConclusion, before: VaskTask): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(conclusion.taskId);
  if (!task || !CLOSED_TASK_STATUSES.includes(task.status)) return null;
  return (await isConcludedSo(task, conclusion, before)) ? {} : { otherwise: decidedBefore(task) };
}
