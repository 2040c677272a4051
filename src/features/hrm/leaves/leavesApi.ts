import { sensitive } from '@/services/apis/requestLimits';
import { hrmService, type HrmListParams } from '@/services/hrm/hrmRequest';
import type { PresignedUpload, UploadAddressRequest } from '@/services/hrm/uploadViaPresigned';
import type { EvidenceFile } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';

// A half day counts 0.5; dates are "YYYY-MM-DD".

export type LeaveType = {
  id: string;
  name: string;
  description?: string | null;
  /** Balances and monthly quotas name the type by it. */
  slug: string;
  paySource?: 'company' | 'social_insurance' | 'unpaid';
  evidenceRequired?: boolean;
  /** Allowed if missing. */
  halfDayAllowed?: boolean;
  /** A request that starts sooner is urgent. */
  registerLeadDays?: number | null;
  maxConsecutiveDays?: number | null;
  annualEntitlement?: number | null;
  quotaPeriod?: 'month' | 'year';
  /** Missing or empty: for all contract types. */
  applicableContractTypes?: string[] | null;
};

export type LeavePortion = 'half_morning' | 'half_afternoon';
export type LeaveState =
  | 'draft'
  | 'submitted'
  | 'pending'
  | 'approved'
  | 'rejected'
  | 'cancelled_by_employee'
  | 'cancel_requested'
  | 'cancelled_after_approval';

export type LeaveRequest = {
  id: string;
  employeeName: string;
  employeeCode: string;
  orgUnit?: { name?: string } | null;
  leaveTypeId: string;
  leaveTypeName: string;
  fromDate: string;
  /** The last day of leave. */
  toDate: string;
  /** Nothing for a full day. */
  fromPortion?: LeavePortion | null;
  toPortion?: LeavePortion | null;
  days: number;
  state: LeaveState;
  reason?: string | null;
  isUrgent?: boolean;
  submittedAt?: string | null;
  decidedAt?: string | null;
  decidedByName?: string | null;
  rejectionReason?: string | null;
  /** Given back after a cancellation. */
  refundedDays?: number | null;
};

export type LeaveBalance = {
  id: string;
  leaveTypeId: string;
  leaveTypeSlug: string;
  leaveTypeName: string;
  year: number;
  totalGranted: number;
  carriedOverFromPrevYear: number;
  used: number;
  /** Held by requests that wait for a decision. */
  reserved: number;
  /** Absent when the service doesn't know. */
  available?: number | null;
  /** The employee is only named in a team's balances. */
  employeeId?: string;
  employeeName?: string;
  employeeCode?: string;
  seniorityMonths?: number;
};

export type LeaveLedgerEntry = {
  id: string;
  type: 'accrual' | 'reserve' | 'release_reserve' | 'use' | 'adjustment' | 'refund' | 'carryover' | 'expire' | 'init';
  /** Positive if days are added. */
  delta: number;
  balanceAfter: number;
  reason?: string | null;
  timestamp: string;
  relatedLeaveRequestId?: string | null;
};

export type MonthlyLeaveQuota = {
  leaveTypeCode: string;
  leaveTypeName: string;
  /** "YYYY-MM" */
  month: string;
  configured: boolean;
  baseDays: number | null;
  /** Less than `baseDays` if the employee works only a part of the month: see `prorate`. */
  effectiveDays: number | null;
  usedDays: number | null;
  pendingDays: number | null;
  prorate: {
    side: string;
    day?: number | null;
    joinDay?: number | null;
    lastDay?: number | null;
    daysInMonth?: number;
  } | null;
};

export type LeaveSubmission = {
  leaveTypeId: string;
  fromDate: string;
  toDate: string;
  reason?: string;
  fromPortion?: LeavePortion;
  toPortion?: LeavePortion;
  evidenceS3Keys?: string[];
  /** The person has confirmed an urgent request that the service had refused. */
  confirmUrgent?: boolean;
};

const { getList, getDetail, post } = hrmService('/hrm-leaves/v1');
const employee = (id: string) => `/employees/${pathSegment(id)}`;
const request = (id: string) => `/requests/${pathSegment(id)}`;
const ownRequest = (id: string) => `/mobile/requests/${pathSegment(id)}`;

export const listLeaveTypes = (params?: HrmListParams) => getList<LeaveType>('/leave-types', params);

export const requestLeaveEvidenceUploadUrl = (file: UploadAddressRequest) =>
  post<PresignedUpload>('/mobile/requests/upload-url', file);

export const submitLeaveRequest = (body: LeaveSubmission) => post('/mobile/requests', body, sensitive);

export const listMyLeaveRequests = (employeeId: string, params?: HrmListParams) =>
  getList<LeaveRequest>(`${employee(employeeId)}/requests`, params);

export const getLeaveRequest = (id: string) => getDetail<LeaveRequest>(request(id));

export const getLeaveEvidenceUrls = (id: string) => getList<EvidenceFile>(`${request(id)}/evidence-urls`);

export const cancelPendingLeave = (id: string) => post(`${ownRequest(id)}/cancel`);

/** Somebody has to approve the cancellation of an approved leave. */
export const cancelApprovedLeave = (id: string, body: { reason: string }) =>
  post(`${ownRequest(id)}/cancel-request`, body, sensitive);

export const listMyLeaveBalances = (employeeId: string, year?: number) =>
  getList<LeaveBalance>(`${employee(employeeId)}/balances`, year ? { year } : undefined);

export const listLeaveBalanceLedger = (balanceId: string, params?: HrmListParams) =>
  getList<LeaveLedgerEntry>(`/balances/${pathSegment(balanceId)}/ledger`, params);

export const getTeamLeaveBalances = (params?: HrmListParams) => getList<LeaveBalance>('/team/balances', params);

/** For the month "YYYY-MM"; without it the service chooses the month. */
export const listMyMonthlyLeaveQuota = (month?: string) => getList<MonthlyLeaveQuota>('/monthly-quota', { month });
