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

/** When a task got its result. */
const closedAt = ({ approvalConclusion, completedAt, history }: TaskRecord) =>
  Date.parse(approvalConclusion?.concludedAt ?? completedAt ?? history.at(-1)?.occurredAt ?? '');

/** Where a task stands on a session's ledger. While the session runs: where it would stand if it ended now. */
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

/** The tasks of each group. */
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

/** What is to be done on the day after a session's. */
export const tasksAfter = ({ locationId, operatingDate }: SessionRecord): TaskRecord[] =>
  tasks.value.filter(
    (task) =>
      task.locationId === locationId &&
      task.operatingDate === addDays(operatingDate, 1) &&
      statusOf(task) === 'upcoming',
  );
