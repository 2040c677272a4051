import { toHrmApiError } from '@/services/apis/apiErrors';
import { sensitive } from '@/services/apis/requestLimits';
import type { HrmListParams } from '@/services/hrm/hrmRequest';
import type { PresignedUpload, UploadAddressRequest } from '@/services/hrm/uploadViaPresigned';
import { hasFailedItem, readFailedItems, type BulkItem, type EvidenceFile } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import { shiftsService, type AttendanceKind, type Shift } from './shiftsApi';

const { getList, getDetail, post, patch } = shiftsService;

// Bypasses: checking in or out although a rule isn't met

/** @public */
export const listBypassRequests = (params?: HrmListParams) =>
  getList<ShiftApprovalItem>('/attendance/bypass-requests', params);
export const approveBypass = (id: string) => post(`/attendance/bypass-requests/${pathSegment(id)}/approve`);
export const rejectBypass = (id: string, reason: string) =>
  post(`/attendance/bypass-requests/${pathSegment(id)}/reject`, { reason }, sensitive);
export const getBypassEvidenceUrls = (id: string) =>
  getList<EvidenceFile>(`/attendance/bypass-requests/${pathSegment(id)}/evidence-urls`);

// Swaps

export type ShiftSwapStatus =
  /** Waits for the colleague. */
  | 'pending_partner_response'
  /** Waits for the manager. */
  | 'pending'
  | 'approved'
  | 'rejected'
  | 'cancelled'
  | 'expired'
  /** One of the two shifts was changed before the swap was done. */
  | 'race_cancelled';

export type ShiftSwap = {
  id: string;
  status: ShiftSwapStatus;
  proposerEmployeeId: string;
  partnerEmployeeId?: string | null;
  proposerShift?: Shift | null;
  partnerShift?: Shift | null;
  /** The proposer's name, if their shift has none. */
  employeeName?: string | null;
  note?: string | null;
  /** Until when the colleague may answer. */
  expiresAt?: string | null;
  createdAt: string;
  partnerDecisionAt?: string | null;
  managerDecisionAt?: string | null;
  autoApproved?: boolean | null;
};

/** A colleague whose shifts may be taken in exchange. */
export type SwapPeer = {
  employeeId: string;
  fullName?: string | null;
  employeeCode?: string | null;
  swappableShifts: Shift[];
};

export type ShiftSwapBody = { myShiftId: string; partnerEmployeeId: string; partnerShiftId: string; note?: string };
export type ShiftSwapParams = {
  scope?: 'mine';
  status?: ShiftSwapStatus;
  dateFrom?: string;
  dateTo?: string;
  limit?: number;
};
export type EligiblePeersParams = { locationId: string; fromDate: string; toDate: string };

export const createShiftSwap = (body: ShiftSwapBody) => post<ShiftSwap>('/shift-swaps', body, sensitive);
export const listShiftSwaps = (params?: ShiftSwapParams) => getList<ShiftSwap>('/shift-swaps', params);
export const getShiftSwap = (id: string) => getDetail<ShiftSwap>(`/shift-swaps/${pathSegment(id)}`);
export const acceptShiftSwap = (id: string) => post(`/shift-swaps/${pathSegment(id)}/accept`);
export const rejectShiftSwap = (id: string, reason?: string) =>
  post(`/shift-swaps/${pathSegment(id)}/reject`, reason ? { reason } : {}, sensitive);
export const approveShiftSwap = (id: string) => post(`/shift-swaps/${pathSegment(id)}/approve`);
export const cancelShiftSwap = (id: string, reason?: string) =>
  post(`/shift-swaps/${pathSegment(id)}/cancel`, reason ? { reason } : undefined, sensitive);
export const listEligibleSwapPeers = (params: EligiblePeersParams) =>
  getList<SwapPeer>('/shift-swaps/eligible-peers', params);

// Corrections of recorded times

export type CorrectionStatus =
  | 'pending'
  | 'approved'
  | 'rejected'
  | 'cancelled'
  | 'expired'
  /** Sent back to the employee for changes. */
  | 'returned';

export type CorrectionRequest = {
  id: string;
  status: CorrectionStatus;
  requestedCheckIn?: string | null;
  requestedCheckOut?: string | null;
  /** The times that count after the approval. */
  correctedCheckIn?: string | null;
  correctedCheckOut?: string | null;
  reason: string;
  /** Why it was rejected or returned. */
  rejectReason?: string | null;
  submittedAt: string;
  submittedBy?: string | null;
  approvedAt?: string | null;
  approvedBy?: string | null;
  employeeName?: string | null;
  employeeStatus?: string | null;
};

export type CorrectionBody = {
  shiftId: string;
  /** With "+07:00" and whole minutes; at least one of the two is given. */
  requestedCheckIn: string | null;
  requestedCheckOut: string | null;
  reason: string;
  attachmentS3Keys?: string[];
  /** Given if a manager files the request for this employee. */
  employeeId?: string;
};
/** Only what changed; the keys are those of new files. */
export type CorrectionResubmitBody = {
  requestedCheckIn?: string;
  requestedCheckOut?: string;
  reason?: string;
  attachmentS3Keys?: string[];
};
type CorrectionBulkBody = { items: CorrectionBody[] };
/** "mine" or, for managers, "all". */
export type AttendanceRequestParams = {
  scope?: string;
  status?: CorrectionStatus;
  dateFrom?: string;
  dateTo?: string;
};
export type CorrectionAuditEntry = {
  action: string;
  actorRole?: string | null;
  reason?: string | null;
  timestamp: string;
};

/** For the evidence of corrections and of regularizations. */
export const getCorrectionUploadUrl = (request: UploadAddressRequest) =>
  post<PresignedUpload>('/correction-requests/upload-url', request);
export const createCorrection = (body: CorrectionBody) => post('/correction-requests', body, sensitive);
export const listCorrectionRequests = (params?: AttendanceRequestParams) =>
  getList<CorrectionRequest>('/correction-requests', params);
export const getCorrectionEvidenceUrls = (id: string) =>
  getList<EvidenceFile>(`/correction-requests/${pathSegment(id)}/evidence-urls`);
export const approveCorrection = (id: string) => post(`/correction-requests/${pathSegment(id)}/approve`);
export const rejectCorrection = (id: string, reason: string) =>
  post(`/correction-requests/${pathSegment(id)}/reject`, { reason }, sensitive);
export const correctionRequestBulkCreate = (body: CorrectionBulkBody) =>
  post('/correction-requests/bulk', body, sensitive);
export const resubmitCorrection = (id: string, body: CorrectionResubmitBody) =>
  patch(`/correction-requests/${pathSegment(id)}/resubmit`, body, sensitive);
export const cancelCorrection = (id: string) => patch(`/correction-requests/${pathSegment(id)}/cancel`);
export const getCorrectionAuditTrail = (id: string) =>
  getList<CorrectionAuditEntry>(`/correction-requests/${pathSegment(id)}/audit-trail`);

// Regularizations: an absence or an incomplete day made valid

export type RegularizationType =
  'absent_to_present' | 'incomplete_validation' | 'full_day_business_trip' | 'half_day_convert';

export type Regularization = {
  id: string;
  type: RegularizationType;
  status: CorrectionStatus;
  reason: string;
  employeeName?: string | null;
  employeeStatus?: string | null;
  createdAt: string;
  createdBy?: string | null;
  approvedAt?: string | null;
  approvedBy?: string | null;
};

/** Clock times are "HH:mm". */
export type RegularizationBody = {
  reason: string;
  /** Given if a manager files the request for this employee. */
  employeeId?: string;
} & (
  | {
      type: 'absent_to_present';
      shiftId: string;
      evidenceS3Keys?: string[];
      requestedCheckIn: string;
      requestedCheckOut: string;
    }
  | { type: 'incomplete_validation'; shiftId: string; evidenceS3Keys?: string[] }
  | {
      type: 'half_day_convert';
      shiftId: string;
      evidenceS3Keys?: string[];
      splitAt: string;
      /** The half of the day that is taken off. */
      halfDayPeriod: 'morning' | 'afternoon';
    }
  | {
      type: 'full_day_business_trip';
      evidenceS3Keys: string[];
      locationId: string;
      date: string;
      requestedCheckIn: string;
      requestedCheckOut: string;
    }
);
export type RegularizationResubmitBody = { reason?: string; evidenceS3Keys?: string[] };

export const createRegularization = (body: RegularizationBody) => post('/regularizations', body, sensitive);
export const getRegularization = (id: string) => getDetail<Regularization>(`/regularizations/${pathSegment(id)}`);
/** The person's own, unless asked for another scope. */
export const listRegularizations = (params?: AttendanceRequestParams) =>
  getList<Regularization>('/regularizations', { ...params, scope: params?.scope ?? 'mine' });
export const resubmitRegularization = (id: string, body: RegularizationResubmitBody) =>
  patch(`/regularizations/${pathSegment(id)}/resubmit`, body, sensitive);
export const cancelRegularization = (id: string) => patch(`/regularizations/${pathSegment(id)}/cancel`);
export const getRegularizationEvidenceUrls = (id: string) =>
  getList<EvidenceFile>(`/regularizations/${pathSegment(id)}/evidence-urls`);

// Approvals

export type ShiftApprovalType = 'bypass' | 'swap' | 'correction' | 'regularization';

/** A request that the person may decide. From `shiftId` on, the fields are those of a bypass. */
export type ShiftApprovalItem = {
  id: string;
  type: ShiftApprovalType;
  employeeName?: string | null;
  summary?: string | null;
  submittedAt?: string | null;
  expiresAt?: string | null;
  complianceWarning?: boolean | null;
  shiftId?: string | null;
  shiftDate?: string | null;
  shiftStartTime?: string | null;
  shiftEndTime?: string | null;
  kind?: AttendanceKind | null;
  /** 2: it concerned the second part of a split shift. */
  phase?: number | null;
  attemptedAt?: string | null;
  gps?: { lat: number; lng: number; accuracy?: number | null } | null;
  qrCode?: string | null;
  evidenceS3Key?: string | null;
  failureReasons?: { layer: string; reason: string }[] | null;
};

export type ShiftApprovalDecision = {
  id: string;
  type: ShiftApprovalType;
  action: 'approve' | 'reject';
  /** When rejecting. */
  reason?: string;
};
export type ShiftApprovalBulkBody = {
  action: 'approve' | 'reject';
  reason?: string;
  items: { id: string; type: ShiftApprovalType }[];
};
/** Single items can fail although the request succeeds. */
export type ShiftApprovalBulkResult = { failed: number; items: (BulkItem & { id: string; success: boolean })[] };

export const listShiftApprovalsInbox = (params?: HrmListParams) =>
  getList<ShiftApprovalItem>('/approvals/inbox', params, { suppressReportOn403: true });
export const bulkShiftApprovals = (body: ShiftApprovalBulkBody) =>
  post<ShiftApprovalBulkResult>('/approvals/bulk', body, sensitive);

/** Regularizations are decided only by the bulk request, which answers 200 even when the item failed. */
async function decideRegularization({ id, type, action, reason }: ShiftApprovalDecision) {
  const why = action === 'reject' && reason ? { reason } : {};
  const answer = await bulkShiftApprovals({ action, ...why, items: [{ id, type }] });
  if (!hasFailedItem(answer.data)) return answer;
  const error = readFailedItems(answer.data)[0]?.error;
  return Promise.reject(toHrmApiError({ status: answer.status, headers: {}, data: { error } }));
}

/** Decides one request of the inbox. */
export async function decideShiftApproval(decision: ShiftApprovalDecision) {
  const { id, type, action, reason } = decision;
  const approves = action === 'approve';
  switch (type) {
    case 'bypass':
      return approves ? approveBypass(id) : rejectBypass(id, reason ?? '');
    case 'swap':
      return approves ? approveShiftSwap(id) : rejectShiftSwap(id, reason);
    case 'correction':
      return approves ? approveCorrection(id) : rejectCorrection(id, reason ?? '');
    case 'regularization':
      return decideRegularization(decision);
    default:
      throw new Error('Ứng dụng chưa duyệt được loại yêu cầu này.');
  }
}
