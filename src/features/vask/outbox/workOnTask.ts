import { isSameResult, verdictOn } from '@/utils/vask/itemResult';
import { EVIDENCE_SEND_STATUS, TASK_CLOSING_METHOD, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskEvidence, VaskPersonRef, VaskTask } from '@/utils/vask/taskRecords';
import { parseInstant } from '@/utils/vietnamTime';
import type { ResultWork, SeenWork, TaskWork, VaskOutboxItem } from './taskWork';

/** The service stores whole seconds only. */
const secondOf = (at: string) => Math.floor(parseInstant(at) / 1000);

/** Whether the service already has this work, or a later result that says the same. */
export function hasArrived({ completedAt, checklist }: VaskTask, { operation, payload, actedAt }: TaskWork): boolean {
  if (operation === 'complete_task') return !!completedAt;
  const item = checklist.find(({ id }) => id === payload.checklistItemId);
  if (operation === 'submit_evidence')
    return !!item?.evidences.some(
      // Without an address the service is still waiting for the file.
      ({ type, url, actedAt: at }) => type === payload.type && !!url && secondOf(at) === secondOf(actedAt),
    );
  // Results are compared, too: a slip and its correction can fall into the same second.
  return !!item?.outcome && secondOf(item.outcome.actedAt) >= secondOf(actedAt) && isSameResult(item.outcome, payload);
}

export const itemOf = ({ checklist }: VaskTask, { payload }: ResultWork): VaskChecklistItem | undefined =>
  checklist.find(({ id }) => id === payload.checklistItemId);

/** Whether sending this work would replace a result that the person hasn't seen. */
export function wouldReplaceUnseen<Work extends SeenWork>(task: VaskTask, work: Work): work is Work & ResultWork {
  const outcome = work.operation === 'record_result' && itemOf(task, work)?.outcome;
  if (!outcome) return false;
  const at = secondOf(outcome.actedAt);
  const { seen } = work;
  if (seen === undefined) return at > secondOf(work.actedAt);
  return !seen || !Object.is(at, secondOf(seen.actedAt)) || !isSameResult(outcome, seen);
}

/** The items that the service doesn't have yet, as far as this task shows. */
export const stillWaiting = (task: VaskTask, queue: readonly VaskOutboxItem[]): readonly VaskOutboxItem[] =>
  queue.filter((item) => !(hasBeenOut(item) && hasArrived(task, item)));

export const hasBeenOut = ({ attempts, isOut }: VaskOutboxItem): boolean => attempts > 0 || !!isOut;

type Evidence = Pick<VaskEvidence, 'id' | 'url' | 'sendStatus'>;

/** The checklist item with this work done. */
function withWork(
  item: VaskChecklistItem,
  { operation, payload, actedAt }: TaskWork,
  me: VaskPersonRef,
  evidence: Evidence,
): VaskChecklistItem {
  if (operation === 'complete_task' || payload.checklistItemId !== item.id) return item;
  const { id, outcome, acceptableRange, evidences } = item;
  if (operation === 'submit_evidence') {
    const filed = { ...evidence, checklistItemId: id, type: payload.type, submittedBy: me, actedAt };
    return { ...item, evidences: [...evidences, filed] };
  }
  const { checklistItemId, ...result } = payload;
  const passed = verdictOn(result, acceptableRange) ?? outcome?.passed ?? true;
  return {
    ...item,
    outcome: { ...result, passed, recordedBy: me, actedAt, locked: outcome?.locked ?? false },
  };
}

/** The task as the person has left it, including the work that still waits on the phone. */
export function withQueuedWrites(task: VaskTask, queue: readonly VaskOutboxItem[], me: VaskPersonRef): VaskTask {
  if (!queue.length) return task;
  const checklist = task.checklist.map((item) =>
    queue.reduce(
      (each, work) =>
        withWork(each, work, me, {
          id: work.id,
          url: work.operation === 'submit_evidence' ? work.payload.file.uri : undefined,
          sendStatus: EVIDENCE_SEND_STATUS.PENDING_SYNC,
        }),
      item,
    ),
  );
  const isReported = queue.some(({ operation }) => operation === 'complete_task');
  return { ...task, checklist, pendingSync: task.pendingSync || isReported };
}

/** The task as it is at the service once this work has arrived. */
export function withSentWork(task: VaskTask, work: TaskWork, me: VaskPersonRef, evidence: Evidence): VaskTask {
  if (work.operation === 'complete_task') {
    const status = task.closingMethod === TASK_CLOSING_METHOD.APPROVAL ? TASK_STATUS.PENDING_APPROVAL : task.status;
    return { ...task, status, completedAt: work.actedAt };
  }
  return {
    ...task,
    checklist: task.checklist.map((item) => withWork(item, work, me, evidence)),
    daCoKetQua: task.daCoKetQua || work.operation === 'record_result',
  };
}
