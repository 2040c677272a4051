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

/** What the service holds of a decision whose answer got lost. */
export type FoundDecision = {
  /** Somebody else was faster, and wanted something else. */
  otherwise?: string;
  /** Where "thành công" would say too much. */
  told?: string;
  /** The service refuses the request because an earlier one has done it. */
  isDone?: boolean;
};

/** Whether a task was cancelled for this reason; without one, for any. */
export async function findCancelled(taskId: string, reason?: string): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (!task || !CLOSED_TASK_STATUSES.includes(task.status)) return null;
  const isWanted = task.status === TASK_STATUS.CANCELLED && (!reason || task.cancellation?.reason === reason);
  return isWanted ? {} : { otherwise: decidedBefore(task) };
}

/** Whether a task that is to be kept still goes on, and until when. */
export async function findKept(taskId: string, newDueAt?: string): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (task && CLOSED_TASK_STATUSES.includes(task.status)) return { otherwise: decidedBefore(task) };
  return newDueAt && isSameTime(task?.dueAt, newDueAt) ? {} : null;
}

/** The requests that wait at a store now, also for the screens that list them. */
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
/** Until when the task is due by now for which somebody asks for more time. */
export const findDueAt = async (storeId: string, requestId: string): Promise<string | undefined> =>
  (await extensionsAt(storeId)).find(({ id }) => id === requestId)?.taskDueAt;
export const findExtensionDecided = async (storeId: string, requestId: string) =>
  leftTheList(await extensionsAt(storeId), requestId);

type IsMe = (id?: string | null) => boolean;

/** My request for a later deadline, which not everybody may look for. */
export async function findExtensionAsked(
  { taskId, reason, requestedDueAt }: api.DeadlineExtensionAsked,
  isMe: IsMe,
): Promise<FoundDecision | null> {
  const task = await fetchTaskDetail(taskId);
  if (!task) return null;
  // It doesn't name its task. Repairs of one item are called the same, but end at different times.
  const isMine = (each: VaskDeadlineExtensionRequest) =>
    isMe(each.requestedBy?.id) &&
    each.taskName === task.name &&
    isSameTime(each.taskDueAt, task.dueAt) &&
    each.reason === reason &&
    isSameTime(each.requestedDueAt, requestedDueAt);
  return (await extensionsAt(task.location.id)).some(isMine) ? {} : null;
}

/** My request to cancel a shift or a day, which not everybody may look for. */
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
