import { sensitive } from '@/services/apis/requestLimits';
import { hrmService } from '@/services/hrm/hrmRequest';
import type { BulkItem } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';

/** Before or after a shift, or on a day without one. */
export type OtType = 'before_shift' | 'after_shift' | 'no_shift_day';
export type OtState =
  /** A manager assigned it; the employee has not agreed yet. */
  'pending_employee_consent' | 'submitted' | 'approved' | 'rejected' | 'in_progress' | 'completed' | 'cancelled';
export type LegalOvertimeType = 'weekday' | 'weekend' | 'holiday';

/** One stretch of the work and what it pays. */
type OtPay = { legalOvertimeType: LegalOvertimeType; hours: number; factor: number; payableHours: number };

/** The policy's figures as they were when the work was done. */
export type OtSnapshot = {
  /** Pay factors of weekdays, weekends and holidays. */
  snap_he_so_ngay_thuong?: number | null;
  snap_he_so_cuoi_tuan?: number | null;
  snap_he_so_ngay_le?: number | null;
  /** Percent: the night allowance, and what overtime at night adds. */
  snap_phu_cap_dem_pct?: number | null;
  snap_ot_dem_extra_pct?: number | null;
  /** The night's hours, as text. */
  snap_khung_dem?: string | null;
  crossMidnight?: boolean | null;
  segments?: (OtPay & { dayHours: number; nightHours: number })[] | null;
};

export type OtRequest = {
  id: string;
  employeeId: string;
  employeeName: string;
  employeeCode: string;
  jobTitleName: string;
  employeeStatus: string;
  date: string;
  type: OtType;
  /** The planned times, with "+07:00". */
  startTime: string;
  endTime: string;
  plannedHours?: number | null;
  reason: string;
  state: OtState;
  submittedAt: string;
  submittedByRole: 'employee' | 'manager';
  rejectReason?: string | null;
  cancelReason?: string | null;
  /** Started as an emergency, with a note. */
  emergency: boolean;
  exceptionNote?: string | null;
  actualStart?: string | null;
  actualEnd?: string | null;
  actualHours?: number | null;
  payableHours?: number | null;
  dayHours?: number | null;
  nightHours?: number | null;
  legalOvertimeType: LegalOvertimeType;
  estimatedPayableHours?: number | null;
  estimatedBreakdown?: OtPay | null;
  snapshot?: OtSnapshot | null;
  /** Starting now would be too early. */
  earlyStartWarning?: boolean | null;
  needsReview?: boolean | null;
};

/** Hours of one period. */
export type OtQuotaWindow = { limit: number; used: number; available: number; pending?: number | null };
export type OtQuota = {
  /** "YYYY-MM" */
  period: string;
  lastResetAt?: string | null;
  today: OtQuotaWindow;
  month: OtQuotaWindow;
  year: OtQuotaWindow;
  /** Given only in a team's list. */
  employeeId?: string;
  employeeName?: string;
};

export type OtPolicy = {
  /** Pay factors of weekdays, weekends and holidays. */
  coefficients: { ngay_thuong: number; cuoi_tuan: number; ngay_le: number };
  /** Percent, and the night's hours: the text begins with their start, "HH:mm". */
  nightAllowance: { phu_cap_dem_pct: number; khung_dem: string };
  /** Hours allowed. */
  limits: { day_h: number; month_h: number; year_h: number };
};

/** Both times are on the day `date`, even if the work runs past midnight: then the end isn't after the start. */
type OtPlan = { date: string; type: OtType; startTime: string; endTime: string; reason: string };
export type OtSubmission = OtPlan & {
  employeeId: string;
  /** Needed for a day before today. */
  backdateReason?: string;
};
export type OtAssignment = OtPlan & { employeeIds: string[]; skipBlocked?: boolean };
/** Single employees can fail although the request succeeds. */
export type OtAssignResult = { failed: number; results: (BulkItem & { employeeId: string; success: boolean })[] };

type OtCancelBody = { reason: string };
type OtResponseBody = { decision: 'agree' } | { decision: 'reject'; reason: string };
/** `actualEnd` in UTC without milliseconds. */
type OtForceEndBody = { actualEnd: string; reason: string };
export type OtEmergencyStartBody = { exceptionNote?: string; confirmEmployeeAgreedInWriting: boolean };

export type OtListFilter = {
  scope?: 'mine' | 'my_team';
  state?: readonly OtState[];
  from?: string;
  to?: string;
  offset?: number;
  limit?: number;
};
type OtQuotaFilter = {
  orgUnitId?: string;
  employeeId?: string;
  period?: string;
  offset?: number;
  limit?: number;
};

const { getList, getDetail, post } = hrmService('/hrm-overtime/v1', undefined, sensitive);
const request = (id: string) => `/requests/${pathSegment(id)}`;

export const getActivePolicy = (employeeId: string) =>
  getDetail<OtPolicy>('/policies/active', { employee_id: employeeId });
export const submitOvertime = (body: OtSubmission) => post('/requests', body);
export const getOvertime = (id: string) => getDetail<OtRequest>(request(id));
export const cancelOvertime = (id: string, body: OtCancelBody) => post(`${request(id)}/cancel`, body);
export const startOvertime = (id: string) => post(`${request(id)}/start`);
export const endOvertime = (id: string) => post(`${request(id)}/end`);
export const forceEndOvertime = (id: string, body: OtForceEndBody) => post(`${request(id)}/force-end`, body);
export const respondOvertime = (id: string, body: OtResponseBody) => post(`${request(id)}/respond`, body);
export const emergencyStartOvertime = (id: string, body: OtEmergencyStartBody) =>
  post(`${request(id)}/emergency-start`, body);
export const assignOvertimeBatch = (body: OtAssignment) => post<OtAssignResult>('/requests/assign', body);

export const listOvertimeRequests = ({ scope, state, from, to, offset, limit }: OtListFilter) =>
  getList<OtRequest>('/requests', { scope, state, from, to, offset, limit });
export const getMyQuota = () => getDetail<OtQuota>('/quotas/me');
export const listOtQuotas = ({ orgUnitId, employeeId, period, offset, limit }: OtQuotaFilter) =>
  getList<OtQuota>('/quotas', { org_unit_id: orgUnitId, employee_id: employeeId, period, offset, limit });
