import type { VaskShiftClosingLedger } from '@/utils/vask/operationRecords';
import { addDays } from '@/utils/calendarDays';
import { CLOSED_TASK_STATUSES } from '@/utils/vask/taskCodes';
import type { SessionRecord } from './vaskStores';
import { statusOf, tasks } from './vaskTasks';
import type { TaskRecord } from './vaskTaskMaking';

type Group = Extract<
  keyof VaskShiftClosingLedger,
  'closed' | 'missedInShift' | 'handedOver' | 'pendingApproval' | 'stillOpenNotByShift'
>;

const closedAt = ({ approvalConclusion, completedAt, history }: TaskRecord) =>
  Date.parse(approvalConclusion?.concludedAt ?? completedAt ?? history.at(-1)?.occurredAt ?? '');

/**
 * The group in which a session's ledger lists a task, if any. While the session is running, it is the group that the
 * task would be in if the session ended now.
 */
function groupOf(task: TaskRecord, session: SessionRecord): Group | undefined {
  const isHere = task.session?.id === session.id;
  if (isHere && task.handedOver) return 'handedOver';
  const isReceived = task.handedOver && task.handover?.toSessionCode === session.code;
  if (task.session ? !isHere && !isReceived : task.operatingDate > session.operatingDate) return undefined;

  const status = statusOf(task);
  if (status === 'pending_approval') return 'pendingApproval';
  if (!CLOSED_TASK_STATUSES.includes(status)) return task.session ? 'missedInShift' : 'stillOpenNotByShift';
  const isClosedThen = closedAt(task) >= Date.parse(session.startAt) && closedAt(task) < Date.parse(session.endAt);
  return task.session || isClosedThen ? 'closed' : undefined;
}

export function ledgerGroups(session: SessionRecord): Record<Group, TaskRecord[]> {
  const groups: Record<Group, TaskRecord[]> = {
    closed: [],
    missedInShift: [],
    handedOver: [],
    pendingApproval: [],
    stillOpenNotByShift: [],
  };
  for (const task of tasks.value) {
    const group = task.locationId === session.locationId && groupOf(task, session);
    if (group) groups[group].push(task);
  }
  return groups;
}

/** The tasks still to come on the day after the session. */
export const tasksAfter = ({ locationId, operatingDate }: SessionRecord): TaskRecord[] =>
  tasks.value.filter(
    (task) =>
      task.locationId === locationId &&
      task.operatingDate === addDays(operatingDate, 1) &&
      statusOf(task) === 'upcoming',
  );
