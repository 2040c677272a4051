/*
 * Sends an assignment and guards it with two fresh reads of the task. `prepare` compares the
 * present assignee with the one on screen and refuses if they differ; `lookUp` works out from the
 * task whether a given assignment has taken effect. Both measure against `shown`, the task as the
 * screen holds it.
 */
import { TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { isSameTime } from '@/utils/vask/vaskTime';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import type { TaskAssignment } from '../data/tasksApi';
import { useAssignTaskMutation } from '../data/useAssignmentQueries';
import { decidedBefore } from '../decisions/decisionRules';
import type { FoundDecision } from '../decisions/findDecision';
import { useDecision } from '../decisions/useDecision';
import { nhanVaGiaoKeys } from '../vaskKeys';

/** Says that the task's assignee has changed since the screen was opened. */
const changedSince = ({ assignee }: VaskTask) =>
  assignee
    ? `${assignee.fullName || 'Người khác'} vừa nhận việc này. Xem lại, rồi xác nhận lần nữa nếu vẫn muốn đổi.`
    : 'Việc này vừa trở lại “Chưa ai nhận”. Xem lại, rồi xác nhận lần nữa.';

/** Assigns the shown task. If its assignee has changed since, the person is told so first. */
export function useAssignment(shown: VaskTask) {
  const assign = useAssignTaskMutation({ showToastError: false });
  return useDecision({
    send: assign.mutateAsync,
    prepare: async () => {
      const now = await fetchTaskDetail(shown.id);
      // Two unassigned tasks compare as undefined on both sides and pass. If no task comes back,
      // there is nothing to compare and the check is skipped.
      if (now && now.assignee?.id !== shown.assignee?.id) throw { message: changedSince(now) };
    },
    lookUp: async ({ assigneeId, dueAt }: TaskAssignment): Promise<FoundDecision | null> => {
      const now = await fetchTaskDetail(shown.id);
      if (!now) return null;
      const isTheirs = now.assignee?.id === assigneeId && now.status !== TASK_STATUS.CANCELLED;
      // If the task was already Lan's and is given to Lan again, her name proves nothing; only a
      // different `assignedAt` shows a new assignment.
      const isNew = shown.assignee?.id !== assigneeId || now.assignedAt !== shown.assignedAt;
      // A deadline is compared only if the assignment carried one.
      if (isTheirs && isNew && (!dueAt || isSameTime(now.dueAt, dueAt))) return {};
      return isFinishedStatus(now.status) ? { otherwise: decidedBefore(now) } : null;
    },
    replaces: true,
    changed: [nhanVaGiaoKeys.root],
  });
}
