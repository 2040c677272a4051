import type { VaskTask } from '@/utils/vask/taskRecords';
import type { ApprovalConclusion } from '../data/reviewApi';
import { fetchTaskDetail } from '../data/fetchTaskDetail';

const repairsOf = ({ checklist }: VaskTask) =>
  new Map(checklist.flatMap(({ id, openRemediationTaskId: repair }) => (repair ? [[id, repair] as const] : [])));

const isSameTime = (one: string | null | undefined, other: string) => Date.parse(one ?? '') === Date.parse(other);

/**
 * Whether the service has concluded the task just so: the same result, and for each failed item the repair that was asked
 * for, by the same person until the same time. `before` is the task as it was when the manager opened it.
 */
export async function findConclusion(
  { taskId, failedItems, remediationAssignments: asked }: ApprovalConclusion,
  before: VaskTask,
): Promise<VaskTask | null> {
  const task = await fetchTaskDetail(taskId);
  if (!task?.approvalConclusion || (task.approvalConclusion.result === 'passed') !== !failedItems.length) return null;
  const [known, now] = [repairsOf(before), repairsOf(task)];
  const opened = [...now].filter(([itemId]) => !known.has(itemId));
  if (opened.length !== asked.length) return null;
  const repairs = await Promise.all(
    asked.map(async ({ checklistItemId, assigneeId, dueAt }) => {
      const repairId = now.get(checklistItemId);
      const repair = repairId && (await fetchTaskDetail(repairId));
      return !!repair && repair.assignee?.id === assigneeId && isSameTime(repair.dueAt, dueAt);
    }),
  );
  return repairs.every(Boolean) ? task : null;
}
