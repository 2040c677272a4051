/*
 * Reads tasks from the task service and sends what people do with them: claim, assign, record
 * results, complete, ask for time. The two path helpers put ids into the URLs, and reviewApi
 * builds on `taskPath` as well. Reads return the service's answer with its envelope, which the
 * query hooks unwrap; `getTaskDetail` also normalizes the task before wrapping it again. Writes
 * take one argument, so that they can serve directly as mutation functions.
 */
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { DEADLINE_KIND, type DeadlineKind } from '@/utils/vask/taskCodes';
import type { ItemResult } from '@/utils/vask/itemResult';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { normalizeTask } from '@/utils/vask/normalizeTask';
import { pathSegment } from '@/utils/pathSegment';
import { taskService } from './vaskServices';

// The field names are the services' own, which mix languages and styles.

const { getList, getDetail, post } = taskService;

/**
 * Ids go through `pathSegment` before they become part of a URL; build task paths with this helper
 * rather than by hand.
 */
export const taskPath = (taskId: string) => `/cong-viec/${pathSegment(taskId)}`;
export const itemPath = (taskId: string, itemId: string) => `${taskPath(taskId)}/dau-viec/${pathSegment(itemId)}`;

export type ShiftTaskListParams = { location_id: string; ngay_ca: string; ngay_ca_den?: string };
/** Without `ngayCa`: today's tasks. */
export type ShiftDispatchParams = { locationId: string; ngayCa?: string };

/**
 * The parameters are sent unchanged, so the fields of the type are the names in the query. That is
 * why this list takes `location_id` and the two dispatch lists take `locationId`.
 */
export const getShiftTaskList = (params: ShiftTaskListParams) => getList<VaskTask>('/ca-cua-toi', params);
export const getShiftDispatchList = (params: ShiftDispatchParams) => getList<VaskTask>('/dieu-phoi-ca', params);
export const getAbsentAssigneeTasks = (params: ShiftDispatchParams) =>
  getList<VaskTask>('/dieu-phoi-ca/nguoi-vang', params);

/**
 * An answer without a task skips `normalizeTask` and is passed on as empty data rather than
 * causing an error.
 */
export async function getTaskDetail(taskId: string) {
  const answer = await getDetail<VaskTask>(taskPath(taskId));
  const task = unwrapHrmDetail(answer.data);
  return { ...answer, data: { data: task && normalizeTask(task) } };
}

export const claimTask = (taskId: string) => post<VaskTask>(`${taskPath(taskId)}/nhan`);
export const returnTask = ({ taskId }: { taskId: string }) => post(`${taskPath(taskId)}/tra-lai`);

export type TaskAssignment = {
  taskId: string;
  assigneeId: string;
  startAt?: string;
  dueAt?: string;
  extendDueAtReason?: string;
};
/**
 * The whole assignment is the body, so `taskId` is sent there as well as in the path.
 */
export const assignTask = (assignment: TaskAssignment) => post(`${taskPath(assignment.taskId)}/giao`, assignment);

export const getEligibleAssignees = ({
  locationId,
  jobTitleIds,
  ngayCa,
  includeOtherJobTitles,
  nguonViec,
}: {
  locationId: string;
  /**
   * Sent as one comma-separated value: ['a', 'b'] becomes "a,b". An empty list joins to an empty
   * string and is therefore left out, just like a missing one.
   */
  jobTitleIds?: readonly string[];
  ngayCa?: string | null;
  /**
   * Sent as '1' or not at all; false is the same as missing.
   */
  includeOtherJobTitles?: boolean;
  /** "theo_ngay" for a task of the whole day. */
  nguonViec?: string | null;
}) =>
  getList<VaskEligibleAssignee>('/nguoi-du-dieu-kien', {
    location_id: locationId,
    chuc_danh_ids: jobTitleIds?.join() || undefined,
    ngay_ca: ngayCa || undefined,
    bao_gom_khac_chuc_danh: includeOtherJobTitles ? '1' : undefined,
    nguon_viec: nguonViec || undefined,
  });

export type ChecklistItemResult = ItemResult & {
  taskId: string;
  checklistItemId: string;
  /** When the person did it. */
  actedAt: string;
};
/**
 * The two ids go into the path, and the rest, including `actedAt`, becomes the body.
 */
export const recordChecklistItemResult = ({ taskId, checklistItemId, ...result }: ChecklistItemResult) =>
  post(`${itemPath(taskId, checklistItemId)}/ket-qua`, result);

export const completeTask = ({ taskId, actedAt }: { taskId: string; actedAt: string }) =>
  post(`${taskPath(taskId)}/bao-xong`, { actedAt });

export const describeRemediation = ({
  taskId,
  ...body
}: {
  taskId: string;
  description: string;
  shortMethod?: string;
  important: boolean;
}) => post(`${taskPath(taskId)}/mo-ta-cach-xu`, body);

/**
 * Changes one of a task's two deadlines. A kind other than APPROVAL is sent as 'hoan_thanh', the
 * deadline for completion.
 */
export const requestDeadlineExtension = ({
  taskId,
  kind,
  newDueAt,
  reason,
}: {
  taskId: string;
  kind: DeadlineKind;
  newDueAt: string;
  reason: string;
}) =>
  post(`${taskPath(taskId)}/doi-han`, {
    loai_han: kind === DEADLINE_KIND.APPROVAL ? 'nghiem_thu' : 'hoan_thanh',
    han_moi: newDueAt,
    ly_do: reason,
  });
