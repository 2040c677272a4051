import { hrmService } from '@/services/hrm/hrmRequest';
import type { EvidenceFile } from '@/utils/hrm/hrmEnvelope';
import { pathSegment } from '@/utils/pathSegment';
import type { EmployeeStatus } from '../employees/employeesApi';

// The signed-in person's own pay, calculated by the service and read-only in the app. Money is in dong.

export type PayPeriodStatus = 'open' | 'processing' | 'locked' | 'closed';

export type PayslipSummary = {
  periodId: string;
  label?: string | null;
  month?: number;
  year?: number;
  status?: PayPeriodStatus;
  /** "provisional": the figures may still change. */
  snapshotKind?: 'finalized' | 'provisional' | null;
};

type Person = { employeeName?: string | null; employeeCode?: string | null; employeeStatus?: EmployeeStatus | null };

export type AdjustmentType = 'overtime' | 'attendance' | 'leave' | 'salary_grade' | 'bonus' | 'deduction';
export type AdjustmentStatus = 'pending' | 'approved' | 'rejected';

/** A change of one period's pay that comes from another period. */
export type AdjustmentEntry = Person & {
  id: string;
  type: AdjustmentType;
  /** More than 0 raises the pay. The unit is "VND", "percent", "h", "day" or another of the service's. */
  delta?: { value?: number | null; unit?: string | null } | null;
  status?: AdjustmentStatus;
  reason?: string | null;
  sourcePeriodLabel?: string | null;
  targetPeriodId?: string | null;
  targetPeriodLabel?: string | null;
  createdAt?: string | null;
  approvedAt?: string | null;
};

export type AdjustmentAuditEntry = {
  action: string;
  note?: string | null;
  actorName?: string | null;
  timestamp?: string | null;
};
export type AdjustmentDetail = Pick<Person, 'employeeCode' | 'employeeStatus'> & {
  evidenceS3Keys?: string[];
  auditTrail?: AdjustmentAuditEntry[];
};

export type OtDayType = 'weekday' | 'weekend' | 'holiday' | 'pre_holiday' | 'post_holiday' | 'tet';

export type PayslipDetails = Person & {
  /** When the figures were frozen. */
  snapshotAt?: string | null;
  totalWorkDays?: number | null;
  regularHours?: number | null;
  salaryGrade?: { code?: string | null; name?: string | null; baseSalary?: { amount: number } | null } | null;
  otHours?: { dayType: OtDayType; hours?: number | null; multiplier?: number | null }[] | null;
  leaveDays?: { leaveTypeCode?: string; days?: number | null }[] | null;
  adjustmentEntries?: AdjustmentEntry[];
};

export type Payslip = PayslipSummary & {
  provisionalBanner?: string | null;
  /** Absent until the service has figures. */
  details?: PayslipDetails | null;
  adjustmentEntriesFromPriorPeriods?: AdjustmentEntry[];
};

export type AdjustmentParams = { targetPeriodId?: string };

const { getList, getDetail } = hrmService('/hrm-pay-periods/employees/me');
const entry = (id: string) => `/adjustment-entries/${pathSegment(id)}`;

export const listMyPayslips = () => getList<PayslipSummary>('/payslips');
export const getMyPayslip = (periodId: string) => getDetail<Payslip>(`/payslips/${pathSegment(periodId)}`);
export const listMyAdjustments = (params?: AdjustmentParams) => getList<AdjustmentEntry>('/adjustment-entries', params);
export const getMyAdjustment = (id: string) => getDetail<AdjustmentDetail>(entry(id));
export const getMyAdjustmentEvidenceUrls = (id: string) => getList<EvidenceFile>(`${entry(id)}/evidence-urls`);
