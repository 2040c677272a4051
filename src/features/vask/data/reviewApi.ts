/*
 * Turns decisions about tasks into calls to the task service, and reads the lists that those
 * decisions start from. Callers pass English field names and code constants, which are translated
 * here into the service's own fields and words. A bulk cancellation takes several calls: it is
 * requested, listed while pending, decided as a whole, and then the important tasks named in that
 * answer are decided singly. The functions keep no state, so the order of these calls is up to the
 * screens.
 */
import type { VaskBulkCancelRequest, VaskDeadlineExtensionRequest } from '@/utils/vask/operationRecords';
import {
  CASCADE_DECISION,
  REMEDIATION_CANCEL_ACTION,
  type CascadeDecision,
  type RemediationCancelAction,
} from '@/utils/vask/taskCodes';
import type { VaskApprovalQueueItem, VaskTask } from '@/utils/vask/taskRecords';
import { normalizeTask } from '@/utils/vask/normalizeTask';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import { taskPath } from './tasksApi';
import { taskService } from './vaskServices';

/**
 * Taken off the service object, so both run without a `this`.
 */
const { getList, post } = taskService;

/**
 * Two-way choice: whatever isn't CANCEL is sent as 'giu', so a further decision code would need
 * its own branch here.
 */
const decisionWord = (decision: CascadeDecision) => (decision === CASCADE_DECISION.CANCEL ? 'huy' : 'giu');
/** Blank reasons are left out. */
const given = (text: string | undefined) => text?.trim() || undefined;

/**
 * Entries are filtered before `normalizeTask` runs, so that the mapping works on what the filter
 * has let through.
 */
export async function getApprovalQueue(locationId?: string) {
  const answer = await getList<VaskApprovalQueueItem>('/hang-cho-nghiem-thu', { location_id: locationId });
  // The cleaned list goes back under `data.data`, the same nesting that
  // `getDeadlineExtensionRequests` and the other list reads hand to `useHrmListQuery`.
  return {
    ...answer,
    data: { data: onlyWithFields(unwrapHrmList(answer.data), 'id', 'name', 'status').map(normalizeTask) },
  };
}

/**
 * The two lists refer to checklist items by `checklistItemId`, not by position; each is mapped and
 * sent on its own.
 */
export type ApprovalConclusion = {
  taskId: string;
  failedItems: { checklistItemId: string; reason: string }[];
  remediationAssignments: { checklistItemId: string; assigneeId: string; dueAt: string; approvalDueAt: string }[];
};
/** Without failed items, the whole task is accepted. */
export const concludeApproval = ({ taskId, failedItems, remediationAssignments }: ApprovalConclusion) =>
  post(`${taskPath(taskId)}/nghiem-thu`, {
    dau_viec_khong_dat: failedItems.map(({ checklistItemId, reason }) => ({
      dau_viec_dinh_nghia_id: checklistItemId,
      ly_do: reason,
    })),
    khac_phuc: remediationAssignments.map(({ checklistItemId, assigneeId, dueAt, approvalDueAt }) => ({
      dau_viec_dinh_nghia_id: checklistItemId,
      nguoi_chiu_trach_nhiem: assigneeId,
      han_hoan_thanh: dueAt,
      han_nghiem_thu: approvalDueAt,
    })),
  });

/**
 * Here the reason travels as `reason`, not as `ly_do` like in the other decisions, and isn't
 * trimmed.
 */
export const cancelTask = ({ taskId, reason }: { taskId: string; reason: string }) =>
  post(`${taskPath(taskId)}/huy`, { reason });

/**
 * An action other than CANCEL_CHAIN is sent as 'thay_the', a replacement.
 */
type RemediationCancel = { taskId: string; action: RemediationCancelAction; reason: string };
/** After a replacement, the answer names the task that takes the place of the cancelled one. */
export const decideRemediationCancel = ({ taskId, action, reason }: RemediationCancel) =>
  post<{ congViecThayTheId?: string | null; id?: string | null }>(`${taskPath(taskId)}/huy-khac-phuc`, {
    hanh_dong: action === REMEDIATION_CANCEL_ACTION.CANCEL_CHAIN ? 'huy_chuoi' : 'thay_the',
    ly_do: reason,
  });

/**
 * A reason of "  " is trimmed to an empty string and then becomes undefined, which JSON leaves
 * out. `newDueAt` gets no such treatment and is sent as it comes.
 */
export type CascadedTaskDecision = {
  taskId: string;
  decision: CascadeDecision;
  reason?: string;
  newDueAt?: string;
};
/** Keeps or cancels a task that a cancelled event has left open. */
export const decideCascadedTask = ({ taskId, decision, reason, newDueAt }: CascadedTaskDecision) =>
  post(`${taskPath(taskId)}/quyet-dinh-lan-huy`, {
    quyet_dinh: decisionWord(decision),
    ly_do: given(reason),
    han_moi: newDueAt,
  });

/**
 * Has no slash at its end, so a further path can follow directly: `decideBulkCancelTask` appends
 * `taskPath(taskId)`, which brings its own leading slash.
 */
const bulkPath = (requestId: string) => `/de-nghi-huy-loat/${pathSegment(requestId)}`;

/**
 * What a person fills in to ask for the cancellation of a shift's tasks or of a whole day's.
 */
export type BulkCancelAsked = {
  locationId: string;
  /** Its id, not its code; missing for the whole day. */
  shiftSessionId?: string | null;
  operatingDate: string;
  reason: string;
};
/**
 * A missing shift is sent as an explicit null, because JSON would drop an undefined field. The
 * reason is trimmed but not passed through `given`, so a blank one still arrives as an empty
 * string.
 */
export const requestBulkCancel = ({ locationId, shiftSessionId, operatingDate, reason }: BulkCancelAsked) =>
  post<VaskBulkCancelRequest>('/de-nghi-huy-loat', {
    location_id: locationId,
    ma_phien_ca: shiftSessionId ?? null,
    ngay_ca: operatingDate,
    ly_do: reason.trim(),
  });

/**
 * Shared by both lists of requests; the type admits no status but the pending one.
 */
type PendingOf = { locationId: string; status: 'cho_duyet' };
export const getBulkCancelRequests = ({ locationId, status }: PendingOf) =>
  getList<VaskBulkCancelRequest>('/de-nghi-huy-loat', { location_id: locationId, trang_thai: status });

/** After an approval, the answer lists the important tasks, which still have to be decided one by one. */
export const decideBulkCancelRequest = ({ requestId, approve }: { requestId: string; approve: boolean }) =>
  post<{ importantTasksPendingDecision?: VaskTask[] | null }>(`${bulkPath(requestId)}/quyet-dinh`, { duyet: approve });

type BulkCancelTaskDecision = {
  requestId: string;
  taskId: string;
  decision: CascadeDecision;
  reason?: string;
};
/**
 * The path names both the request and the task, since the decision is taken within that request.
 * `decideCascadedTask` addresses a task alone and can also carry a new deadline.
 */
export const decideBulkCancelTask = ({ requestId, taskId, decision, reason }: BulkCancelTaskDecision) =>
  post(`${bulkPath(requestId)}${taskPath(taskId)}/quyet-dinh`, {
    quyet_dinh: decisionWord(decision),
    ly_do: given(reason),
  });

export type DeadlineExtensionAsked = { taskId: string; reason: string; requestedDueAt?: string };
/**
 * Files a request that is decided later through `decideDeadlineExtensionRequest`.
 * `requestDeadlineExtension` in tasksApi posts to another path and needs a new deadline, which is
 * optional here.
 */
export const createDeadlineExtensionRequest = ({ taskId, reason, requestedDueAt }: DeadlineExtensionAsked) =>
  post(`${taskPath(taskId)}/de-nghi-noi-han`, { ly_do: reason, han_de_nghi: requestedDueAt });

export const getDeadlineExtensionRequests = ({ locationId, status }: PendingOf) =>
  getList<VaskDeadlineExtensionRequest>('/de-nghi-noi-han', { location_id: locationId, trang_thai: status });

export type DeadlineExtensionDecision = { requestId: string; approve: boolean; newDueAt?: string; note?: string };
/**
 * The deadline and the note are sent for a refusal as well as for an approval; a blank note is
 * left out.
 */
export const decideDeadlineExtensionRequest = ({ requestId, approve, newDueAt, note }: DeadlineExtensionDecision) =>
  post(`/de-nghi-noi-han/${pathSegment(requestId)}/quyet-dinh`, {
    duyet: approve,
    han_moi: newDueAt,
    ghi_chu: given(note),
  });
