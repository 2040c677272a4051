import { codeTable } from '@/utils/codeTable';
import { isApprovalOverdue } from '@/utils/vask/acceptance';
import type { VaskApprovalQueueItem, VaskQueueTier } from '@/utils/vask/taskRecords';
import { vaskParseMs } from '@/utils/vask/vaskTime';

type Queue = readonly VaskApprovalQueueItem[];
export type QueueFilter = 'all' | 'overdue' | 'important';
export type QueueCounts = Record<QueueFilter, number>;

/** By acceptance deadline; tasks without one come last, equal ones stay as the service sent them. */
export const sortApprovalQueue = (tasks: Queue): VaskApprovalQueueItem[] => {
  const deadlineOf = ({ approvalDueAt }: VaskApprovalQueueItem) =>
    vaskParseMs(approvalDueAt) ?? Number.MAX_SAFE_INTEGER;
  return [...tasks].sort((one, other) => deadlineOf(one) - deadlineOf(other));
};

export const filterApprovalQueue = (tasks: Queue, filter: QueueFilter, now: number): VaskApprovalQueueItem[] =>
  tasks.filter((task) => {
    if (filter === 'overdue') return isApprovalOverdue(task, now);
    return filter === 'important' ? task.important : true;
  });

export const approvalQueueCounts = (tasks: Queue, now: number): QueueCounts => ({
  all: tasks.length,
  overdue: filterApprovalQueue(tasks, 'overdue', now).length,
  important: filterApprovalQueue(tasks, 'important', now).length,
});

/** If nothing matches the chosen filter any more, all tasks are shown until something does. */
export const effectiveApprovalFilter = (chosen: QueueFilter, counts: QueueCounts): QueueFilter =>
  counts[chosen] ? chosen : 'all';

/** Why a task came to this manager. */
export const QUEUE_TIER_NOTE = codeTable<VaskQueueTier, string>({
  store_title: 'Về bạn vì trong ca không còn ai giữ chức danh nghiệm thu',
  reporting_chain: 'Về bạn theo quan hệ báo cáo — không có ai giữ chức danh nghiệm thu của việc này',
  no_approver_title: 'Việc không khai chức danh nghiệm thu — chuyển cho quản lý theo quan hệ báo cáo',
});
