import { TASK_STATUS } from './taskCodes';
import type { VaskTask } from './taskRecords';
import { vaskParseMs } from './vaskTime';

/** A person who has recorded no result this many minutes after receiving a task is reminded. */
export const H11_REMINDER_MINUTES = 15;
export const VASK_NO_RESULT_REMINDER_TEXT = `Bạn nhận việc này hơn ${H11_REMINDER_MINUTES} phút rồi mà chưa ghi kết quả nào`;

export type ReminderViewer = {
  /** The task is assigned to the viewer. */
  isMine: boolean;
  /** A result of the task is still waiting on this phone to be sent. */
  hasLocalResult?: boolean;
};

type Task = Pick<VaskTask, 'status' | 'assignedAt' | 'daCoKetQua'>;

/** When the reminder is due, in milliseconds; undefined if none is needed. */
export function vaskNoResultReminderAt(
  { status, assignedAt, daCoKetQua }: Task,
  { isMine, hasLocalResult }: ReminderViewer,
): number | undefined {
  if (!isMine || hasLocalResult || status !== TASK_STATUS.IN_PROGRESS || daCoKetQua) return undefined;
  const assigned = vaskParseMs(assignedAt);
  return assigned === undefined ? undefined : assigned + H11_REMINDER_MINUTES * 60_000;
}

export function shouldShowNoResultReminder(task: Task, { now, ...viewer }: ReminderViewer & { now: number }): boolean {
  const at = vaskNoResultReminderAt(task, viewer);
  return at !== undefined && now >= at;
}
