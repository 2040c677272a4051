import type { QueryKey } from '@tanstack/react-query';
import { queryClient } from '@/services/query/queryClient';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { CLOSED_TASK_STATUSES, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskDeadlineExtensionRequest } from '@/utils/vask/operationRecords';
import { isSameTime } from '@/utils/vask/vaskTime';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import * as api from '../data/reviewApi';
import { dongNghiemThuVaHuyKeys as keys } from '../vaskKeys';
import { decidedBefore } from './decisionRules';

/** What the service knows about a decision whose answer got lost. */
export type FoundDecision = {
  /** The message if somebody else was faster and decided differently. */
  otherwise?: string;
  /** The message if "thành công" (success) would claim too much. */
  told?: string;
  /** Set if a refusal only means that an earlier request has already done this. */
  isDone?: boolean;
};

/** Looks for a cancellation with this reason, or with any if none is given. */
export async function findCancelled(taskId: string, reason?: string): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (!task || !CLOSED_TASK_STATUSES.includes(task.status)) return null;
  const isWanted = task.status === TASK_STATUS.CANCELLED && (!reason || task.cancellation?.reason === reason);
  return isWanted ? {} : { otherwise: decidedBefore(task) };
}

/** Looks for a sign that a task was kept: only a new deadline is one. */
export async function findKept(taskId: string, newDueAt?: string): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (task && CLOSED_TASK_STATUSES.includes(task.status)) return { otherwise: decidedBefore(task) };
  return newDueAt && isSameTime(task?.dueAt, newDueAt) ? {} : null;
}

/** Fetches a store's pending requests now. Screens that list them are updated, too. */
const pendingNow = <T>(queryKey: QueryKey, read: () => Promise<{ data: { data?: T[] } }>): Promise<T[]> =>
  queryClient.fetchQuery({ queryKey, queryFn: async () => unwrapHrmList<T>((await read()).data), staleTime: 0 });

const bulkCancelsAt = (locationId: string) =>
  pendingNow(keys.bulkCancelRequests(locationId), () => api.getBulkCancelRequests({ locationId, status: 'cho_duyet' }));
const extensionsAt = (locationId: string) =>
  pendingNow(keys.deadlineExtensionRequests(locationId), () =>
    api.getDeadlineExtensionRequests({ locationId, status: 'cho_duyet' }),
  );

/** A request that no longer waits is decided, perhaps by a colleague: the service doesn't say how. */
const leftTheList = (pending: readonly { id: string }[], requestId: string): FoundDecision | null =>
  pending.some(({ id }) => id === requestId) ? null : { told: 'Đề nghị đã được quyết, chưa rõ là duyệt hay bác.' };

export const findBulkCancelDecided = async (storeId: string, requestId: string) =>
  leftTheList(await bulkCancelsAt(storeId), requestId);
/** The current deadline of the task for which the request asks for more time. */
export const findDueAt = async (storeId: string, requestId: string): Promise<string | undefined> =>
  (await extensionsAt(storeId)).find(({ id }) => id === requestId)?.taskDueAt;
export const findExtensionDecided = async (storeId: string, requestId: string) =>
  leftTheList(await extensionsAt(storeId), requestId);

type IsMe = (id?: string | null) => boolean;

/** Looks for my own request for a later deadline. Rejects without the right to see requests. */
export async function findExtensionAsked(
  { taskId, reason, requestedDueAt }: api.DeadlineExtensionAsked,
  isMe: IsMe,
): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (!task) return null;
  // A request doesn't name its task. Remediation tasks of one item have the same name, but different deadlines.
  const isMine = (each: VaskDeadlineExtensionRequest) =>
    isMe(each.requestedBy?.id) &&
    each.taskName === task.name &&
    isSameTime(each.taskDueAt, task.dueAt) &&
    each.reason === reason &&
    isSameTime(each.requestedDueAt, requestedDueAt);
  return (await extensionsAt(task.location.id)).some(isMine) ? {} : null;
}

/** Looks for my own request to cancel a shift or a day. Rejects without the right to see requests. */
export const findBulkCancelAsked = async (
  { locationId, shiftSessionId, operatingDate, reason }: api.BulkCancelAsked,
  isMe: IsMe,
) =>
  (await bulkCancelsAt(locationId)).find(
    (each) =>
      isMe(each.requestedBy?.id) &&
      each.operatingDate === operatingDate &&
      (each.wholeDay ? null : each.shiftSession?.id) === (shiftSessionId ?? null) &&
      each.reason === reason,
  );
