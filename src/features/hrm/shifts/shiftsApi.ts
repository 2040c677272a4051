import { toHrmApiError } from '@/services/apis/apiErrors';
import { hrmApiClient } from '@/services/apis/httpClients';
import {
  hasFailedItem,
  nextHrmOffsetPageParam,
  readFailedItems,
  type BulkItem,
  type EvidenceFile,
  type HrmDetailEnvelope,
  type HrmListEnvelope,
} from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import { readAllHrmPages, type HrmListParams } from '../hrmRequest';
import {
  uploadViaPresigned,
  type PresignedUpload,
  type UploadAddressRequest,
  type UploadFile,
} from '../uploadViaPresigned';

/*
 * Days are "YYYY-MM-DD" in Vietnam; the services may write a time after them, so take the first 10 characters.
 * Instants are ISO 8601 texts.
 */

const BASE = '/hrm-shifts/v1';

const getList = <T>(path: string, params?: HrmListParams) =>
  hrmApiClient.get<HrmListEnvelope<T>>(`${BASE}${path}`, { params });
const getDetail = <T>(path: string, params?: HrmListParams) =>
  hrmApiClient.get<HrmDetailEnvelope<T>>(`${BASE}${path}`, { params });
const post = <T = unknown>(path: string, body?: object) =>
  hrmApiClient.post<HrmDetailEnvelope<T>>(`${BASE}${path}`, body);
const patch = <T = unknown>(path: string, body?: object) =>
  hrmApiClient.patch<HrmDetailEnvelope<T>>(`${BASE}${path}`, body);

/** A body without the fields that have no value. */
const given = <T extends object>(body: T): Partial<T> =>
  Object.fromEntries(Object.entries(body).filter(([, value]) => value !== undefined && value !== null)) as Partial<T>;

// Shifts

/** Two days, both included. */
export type DayRange = { from: string; to: string };

export type ShiftState =
  | 'scheduled'
  | 'in_progress'
  | 'on_break'
  | 'completed'
  | 'absent'
  | 'missing_checkout'
  | 'missing_part2'
  | 'leave'
  | 'partial_leave'
  | 'business_trip_full_day'
  | 'needs_review'
  | 'cancelled'
  | 'bypass_pending';

export type ShiftFlag =
  | 'late_check_in'
  | 'early_leave'
  | 'potential_overtime'
  | 'compliance_warning'
  | 'bypass'
  | 'business_trip'
  | 'auto_closed_part1';

/**
 * Times of a shift or of one part of it: "07:30", "07:30:00" or an ISO text, in Vietnam on the shift's day. A clock
 * time before `earliest` belongs to the next day. Show them as written; never convert them.
 */
export type ShiftTimeMarkers = {
  /** From here on the employee may check in. */
  earliest?: string | null;
  start?: string | null;
  latest?: string | null;
  end?: string | null;
  /** Minutes after `start`. */
  lateThreshold?: number | null;
  /** Minutes after `end`. */
  otThreshold?: number | null;
};

export type BreakConfig = { durationMinutes: number; isPaid: boolean };

/** The template as it was when the shift was made. */
export type ShiftSnapshot = {
  name: string;
  /** "split": two parts with a break between them. "overnight": a night shift. Any other: an ordinary one. */
  type: string;
  timeMarkers: ShiftTimeMarkers;
  /** Part 1 and part 2 of a split shift. */
  splitParts?: ShiftTimeMarkers[] | null;
  breakConfig?: BreakConfig | null;
};

/** Which proofs an attendance carried. */
export type AttendanceLayers = { gps?: boolean; qr?: boolean; selfie?: boolean };

export type Shift = {
  id: string;
  date: string;
  state: ShiftState;
  locationId: string;
  shiftTemplateId: string;
  shiftTemplateCode?: string | null;
  employeeStatus?: string | null;
  /** On the two shifts of a swap. */
  employeeName?: string | null;
  snapshot: ShiftSnapshot;
  actualCheckIn?: string | null;
  actualCheckOut?: string | null;
  /** Split shifts: the end of part 1 and the start of part 2. */
  actualCheckOutP1?: string | null;
  actualCheckInP2?: string | null;
  actualHours?: number | null;
  attendanceLayers?: AttendanceLayers | null;
  flags?: Partial<Record<ShiftFlag, boolean>> | null;
};

export const listMyShifts = (range: DayRange) => getList<Shift>('/me/shifts', range);

export const listEmployeeShifts = (employeeId: string, range: DayRange) =>
  getList<Shift>(`/employees/${pathSegment(employeeId)}/shifts`, range);

// Attendance

type AttendanceProof = {
  /** This phone's id; absent while it isn't known. */
  clientDeviceId?: string | null;
  /** The phone's clock when the person sent it, in UTC with milliseconds. */
  clientTimestamp: string;
};

export type CheckinRequest = AttendanceProof & {
  latitude: number;
  longitude: number;
  qrCode: string;
  selfieS3Key: string;
  gpsAccuracyMeters?: number | null;
};

export type BypassReasonCode = 'QR_BROKEN' | 'BUSINESS_TRIP' | 'OTHER';
export type AttendanceKind = 'check-in' | 'check-out';

/** A check-in or check-out outside the rules, which a manager confirms later. */
export type BypassRequest = AttendanceProof & {
  kind: AttendanceKind;
  reasonCode: BypassReasonCode;
  reason?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  qrCode?: string | null;
  selfieS3Key: string;
};

export type AttendanceResult = {
  flags?: Partial<Record<ShiftFlag, boolean>> | null;
  layers?: AttendanceLayers | null;
  /** Which part of a split shift it counted for. */
  partIndex?: 1 | 2 | null;
};

export const getAttendanceUploadUrl = (request: UploadAddressRequest) =>
  post<PresignedUpload>('/attendance/upload-url', request);
export const attendanceCheckIn = (body: CheckinRequest) => post<AttendanceResult>('/attendance/check-in', body);
export const attendanceCheckOut = (body: CheckinRequest) => post<AttendanceResult>('/attendance/check-out', body);
export const attendanceBypass = (body: BypassRequest) => post('/attendance/bypass', body);

/** A request whose selfie is still a file of the phone. */
type WithSelfie<T> = Omit<T, 'selfieS3Key'> & { selfie: UploadFile };
export type CheckinInput = WithSelfie<CheckinRequest>;
export type BypassInput = Omit<WithSelfie<BypassRequest>, 'selfie'> & { selfie?: UploadFile | null };

/** Uploads the selfie and builds the request. */
async function checkinRequest(input: CheckinInput): Promise<CheckinRequest> {
  const { latitude, longitude, qrCode, clientDeviceId, clientTimestamp, gpsAccuracyMeters } = input;
  const selfieS3Key = await uploadViaPresigned(getAttendanceUploadUrl, input.selfie);
  return {
    latitude,
    longitude,
    qrCode,
    selfieS3Key,
    clientTimestamp,
    ...given({ clientDeviceId, gpsAccuracyMeters }),
  };
}

export const checkIn = async (input: CheckinInput) => attendanceCheckIn(await checkinRequest(input));
export const checkOut = async (input: CheckinInput) => attendanceCheckOut(await checkinRequest(input));

export async function bypassAttendance(input: BypassInput) {
  if (!input.selfie) throw new Error('Cần chụp ảnh selfie để chấm công ngoại lệ.');
  const { kind, reasonCode, reason, latitude, longitude, qrCode, clientDeviceId, clientTimestamp } = input;
  const selfieS3Key = await uploadViaPresigned(getAttendanceUploadUrl, input.selfie);
  return attendanceBypass({
    kind,
    reasonCode,
    selfieS3Key,
    clientTimestamp,
    ...given({ reason, latitude, longitude, qrCode, clientDeviceId }),
  });
}

export const listBypassRequests = (params?: HrmListParams) =>
  getList<ShiftApprovalItem>('/attendance/bypass-requests', params);
export const approveBypass = (id: string) => post(`/attendance/bypass-requests/${pathSegment(id)}/approve`);
export const rejectBypass = (id: string, reason: string) =>
  post(`/attendance/bypass-requests/${pathSegment(id)}/reject`, { reason });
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
  /** One of the shifts changed first. */
  | 'race_cancelled';

export type ShiftSwap = {
  id: string;
  status: ShiftSwapStatus;
  proposerEmployeeId: string;
  partnerEmployeeId?: string | null;
  proposerShift?: Shift | null;
  partnerShift?: Shift | null;
  /** The proposer's, for a shift without one. */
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

export const createShiftSwap = (body: ShiftSwapBody) => post<ShiftSwap>('/shift-swaps', body);
export const listShiftSwaps = (params?: ShiftSwapParams) => getList<ShiftSwap>('/shift-swaps', params);
export const getShiftSwap = (id: string) => getDetail<ShiftSwap>(`/shift-swaps/${pathSegment(id)}`);
export const acceptShiftSwap = (id: string) => post(`/shift-swaps/${pathSegment(id)}/accept`);
export const rejectShiftSwap = (id: string, reason?: string) =>
  post(`/shift-swaps/${pathSegment(id)}/reject`, reason ? { reason } : {});
export const approveShiftSwap = (id: string) => post(`/shift-swaps/${pathSegment(id)}/approve`);
export const cancelShiftSwap = (id: string, reason?: string) =>
  post(`/shift-swaps/${pathSegment(id)}/cancel`, reason ? { reason } : undefined);
export const listEligibleSwapPeers = (params: EligiblePeersParams) =>
  getList<SwapPeer>('/shift-swaps/eligible-peers', params);

// Corrections of recorded times

export type CorrectionStatus =
  | 'pending'
  | 'approved'
  | 'rejected'
  | 'cancelled'
  | 'expired'
  /** Back with the employee, to be changed. */
  | 'returned';

export type CorrectionRequest = {
  id: string;
  status: CorrectionStatus;
  requestedCheckIn?: string | null;
  requestedCheckOut?: string | null;
  /** In force after the approval. */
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
  /** With "+07:00" and whole minutes; one of the two is given. */
  requestedCheckIn: string | null;
  requestedCheckOut: string | null;
  reason: string;
  attachmentS3Keys?: string[];
  /** A manager files it for this employee. */
  employeeId?: string;
};
/** Only what changed; the keys are those of new files. */
export type CorrectionResubmitBody = {
  requestedCheckIn?: string;
  requestedCheckOut?: string;
  reason?: string;
  attachmentS3Keys?: string[];
};
export type CorrectionBulkBody = { items: CorrectionBody[] };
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
export const createCorrection = (body: CorrectionBody) => post('/correction-requests', body);
export const listCorrectionRequests = (params?: AttendanceRequestParams) =>
  getList<CorrectionRequest>('/correction-requests', params);
export const getCorrectionEvidenceUrls = (id: string) =>
  getList<EvidenceFile>(`/correction-requests/${pathSegment(id)}/evidence-urls`);
export const approveCorrection = (id: string) => post(`/correction-requests/${pathSegment(id)}/approve`);
export const rejectCorrection = (id: string, reason: string) =>
  post(`/correction-requests/${pathSegment(id)}/reject`, { reason });
export const correctionRequestBulkCreate = (body: CorrectionBulkBody) => post('/correction-requests/bulk', body);
export const resubmitCorrection = (id: string, body: CorrectionResubmitBody) =>
  patch(`/correction-requests/${pathSegment(id)}/resubmit`, body);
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
  /** A manager files it for this employee. */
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
      /** The half taken off. */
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

export const createRegularization = (body: RegularizationBody) => post('/regularizations', body);
export const getRegularization = (id: string) => getDetail<Regularization>(`/regularizations/${pathSegment(id)}`);
/** The person's own, unless asked for another scope. */
export const listRegularizations = (params?: AttendanceRequestParams) =>
  getList<Regularization>('/regularizations', { ...params, scope: params?.scope ?? 'mine' });
export const resubmitRegularization = (id: string, body: RegularizationResubmitBody) =>
  patch(`/regularizations/${pathSegment(id)}/resubmit`, body);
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
/** Items can fail one by one while the request succeeds. */
export type ShiftApprovalBulkResult = { failed: number; items: (BulkItem & { id: string; success: boolean })[] };

export const listShiftApprovalsInbox = (params?: HrmListParams) =>
  hrmApiClient.get<HrmListEnvelope<ShiftApprovalItem>>(`${BASE}/approvals/inbox`, {
    params,
    suppressReportOn403: true,
  });
export const bulkShiftApprovals = (body: ShiftApprovalBulkBody) =>
  post<ShiftApprovalBulkResult>('/approvals/bulk', body);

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

// Rosters

export type RosterView = 'daily' | 'weekly';
/** Of a location or an org unit; the weekly view takes the week's Monday. */
export type RosterParams = { locationId?: string; orgUnitId?: string; view?: RosterView; date?: string };

/** A change that waits for an exception approval. */
export type PendingException = {
  /** A new shift, a changed one, or somebody else on it. */
  action: 'tao_ca' | 'sua_ca' | 'thay_the_ca';
  /** Without one it counts for every day of the cell. */
  date?: string | null;
  targetShiftId?: string | null;
  templateCode?: string | null;
  templateName?: string | null;
  requestedByEmployeeId?: string | null;
  requestedByName?: string | null;
};

/** One employee's day; read its shifts with `cellShifts`. */
export type RosterCell = {
  date?: string | null;
  shifts?: Shift[] | null;
  shift?: Shift | null;
  pendingExceptions?: PendingException[] | null;
};

export type RosterRow = {
  employeeId: string;
  employeeName: string;
  position?: string | null;
  employeeStatus?: string | null;
  /** Specially protected by labour law; in which way isn't told. */
  protectedFlag?: boolean | null;
  orgUnitId?: string | null;
  locationId?: string | null;
  cells: RosterCell[];
};

export type Roster = {
  dates?: string[] | null;
  rows: RosterRow[];
  summary?: { assigned?: number | null; scheduled?: number | null; emptySlots?: number | null } | null;
};

export type RosterShift = Shift & {
  employeeId: string;
  employeeCode?: string | null;
  position?: string | null;
  jobTitleId?: string | null;
  createdAt?: string | null;
};

/** One hit of a compliance rule; an entry with another `field` than "compliance" is none. */
export type ShiftViolation = {
  ruleCode?: string | null;
  ruleName?: string | null;
  thresholdLimit?: string | number | null;
  actualValue?: string | number | null;
  legalRef?: string | null;
  reason?: string | null;
  field?: string | null;
};

export type RosterAssignItem = {
  employeeId: string;
  date: string;
  shiftTemplateId: string;
  locationId: string;
  exceptionReason?: string;
};
export type RosterAssignRequest = (
  { mode: 'single'; item: RosterAssignItem } | { mode: 'bulk'; items: RosterAssignItem[] }
) & { dryRun?: boolean };

export type RosterAssignOutcome = 'valid' | 'success' | 'warned' | 'awaiting_approval' | 'blocked' | 'dropped';
export type RosterBulkItem = {
  employeeId: string;
  outcome: RosterAssignOutcome;
  violationCode?: string | null;
  reason?: string | null;
  violations?: ShiftViolation[] | null;
};
/** Counts, and one item for each assignment. */
export type RosterBulkResult = { success: number; warned?: number | null; blocked: number; items: RosterBulkItem[] };

export type ConflictStrategy = 'skip' | 'overwrite';
/** From one Monday's week to another's. */
export type CopyWeekRequest = {
  locationId: string;
  sourceWeekStartDate: string;
  targetWeekStartDate: string;
  conflictStrategy: ConflictStrategy;
  previewOnly?: boolean;
};
export type CopyWeekResult = {
  /** For the undo; a preview has none. */
  sessionId?: string | null;
  created: number;
  skipped: number;
  overwrittenShiftIds?: string[] | null;
  invalidEmployees?: number | null;
  undoExpiresAt?: string | null;
  creatableItems?: { employeeId?: string | null }[] | null;
  invalidItems?: { employeeId?: string | null; date?: string | null; reason?: string | null }[] | null;
};
/** Shifts that stay because somebody has checked in to them. */
export type CopyWeekUndoResult = {
  skippedAttended?:
    { shiftId: string; employeeId?: string | null; date?: string | null; status?: string | null }[] | null;
};

export type ShiftEditRequest = {
  newShiftTemplateId?: string;
  newDate?: string;
  reason: string;
  exceptionReason?: string;
};
export type ShiftEditPreview = {
  dryRun: boolean;
  outcome: 'valid' | 'warned' | 'blocked';
  violations?: ShiftViolation[] | null;
  /** In place of `violations`. */
  details?: ShiftViolation[] | null;
  message?: string | null;
};
export type ShiftEditPreviewRequest = { id: string; newShiftTemplateId?: string; newDate?: string };
export type ShiftSubstituteRequest = { substituteEmployeeId: string; reason: string; exceptionReason?: string };

export const getRoster = (params: RosterParams) => getDetail<Roster>('/rosters', params);
/** Status 202: sent for an exception approval, and not made yet. The same holds for `editShift` and `substituteShift`. */
export const rosterAssign = (body: RosterAssignRequest) => post<RosterBulkResult>('/rosters', body);
export const rosterCopyWeek = (body: CopyWeekRequest) => post<CopyWeekResult>('/rosters/copy-week', body);
export const rosterCopyWeekUndo = (sessionId: string) =>
  post<CopyWeekUndoResult>(`/rosters/copy-week/${pathSegment(sessionId)}/undo`);
export const getRosterShift = (id: string) => getDetail<RosterShift>(`/rosters/${pathSegment(id)}`);
export const cancelRosterShift = ({ id, reason }: { id: string; reason?: string }) =>
  post(`/rosters/${pathSegment(id)}/cancel`, reason ? { reason } : undefined);
export const editShift = ({ id, ...body }: { id: string } & ShiftEditRequest) =>
  patch(`/shifts/${pathSegment(id)}`, body);
export const previewEditShift = ({ id, newShiftTemplateId, newDate }: ShiftEditPreviewRequest) =>
  patch<ShiftEditPreview>(`/shifts/${pathSegment(id)}`, {
    ...(newShiftTemplateId && { newShiftTemplateId }),
    ...(newDate && { newDate }),
    dryRun: true,
  });
export const substituteShift = ({ id, ...body }: { id: string } & ShiftSubstituteRequest) =>
  post(`/shifts/${pathSegment(id)}/substitute`, body);

// Templates, employees to plan and weekly patterns

export type ShiftTemplate = {
  id: string;
  code: string;
  name: string;
  /** "split": two parts. */
  type: string;
  timeMarkers?: ShiftTimeMarkers | null;
  splitParts?: ShiftTimeMarkers[] | null;
  /** Whom it is meant for. */
  jobTitleId?: string | null;
  jobTitleName?: string | null;
  /** Without one it can be used nowhere. */
  locations?: { id: string; name: string }[] | null;
};
export type ShiftTemplateParams = { state?: 'active'; locationId?: string; limit?: number; offset?: number };

export type SchedulableEmployeeParams = { locationId?: string; orgUnitId?: string; date?: string };
export type SchedulableEmployeeRow = {
  employeeId: string;
  employeeCode?: string | null;
  fullName: string;
  status?: string | null;
  jobTitleName?: string | null;
  locationId?: string | null;
  orgUnitId?: string | null;
};

export type WeeklyPatternDay = {
  day: 'mon' | 'tue' | 'wed' | 'thu' | 'fri' | 'sat' | 'sun';
  isOff?: boolean | null;
  shiftTemplateId?: string | null;
};
export type WeeklyPattern = {
  id: string;
  name: string;
  description?: string | null;
  /** Any other than "active": paused. */
  state: string;
  appliedCount?: number | null;
  days: WeeklyPatternDay[];
};
export type WeeklyPatternParams = { state?: 'active' };
export type PatternEmployee = { employeeId: string; fullName?: string | null; employeeCode?: string | null };

export const listShiftTemplates = (params?: ShiftTemplateParams) => getList<ShiftTemplate>('/shift-templates', params);

/** Every template, but for a service without a total: its first page. */
export const listAllShiftTemplates = (params?: ShiftTemplateParams) =>
  readAllHrmPages((page) => listShiftTemplates({ ...params, ...page }), {
    maxPages: 20,
    nextOffset: (page, size) =>
      page.total === undefined || page.items.length < size ? undefined : nextHrmOffsetPageParam(page, size),
  });

export const listSchedulableEmployees = (params: SchedulableEmployeeParams) =>
  getList<SchedulableEmployeeRow>('/schedulable-employees', params);
export const listWeeklyPatterns = (params?: WeeklyPatternParams) => getList<WeeklyPattern>('/weekly-patterns', params);
export const getWeeklyPattern = (id: string) => getDetail<WeeklyPattern>(`/weekly-patterns/${pathSegment(id)}`);
export const listWeeklyPatternEmployeesUsing = (id: string) =>
  getList<PatternEmployee>(`/weekly-patterns/${pathSegment(id)}/employees-using`);
