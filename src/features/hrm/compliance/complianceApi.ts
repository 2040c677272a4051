import { hrmService } from '@/services/hrm/hrmRequest';
import { pathSegment } from '@/utils/pathSegment';
import type { EmployeeStatus } from '../employees/employeesApi';
import type { ViolationOutcome, ViolationSeverity } from './violationFilter';

/** A breach of a labour or scheduling rule. */
export type ComplianceViolation = {
  id: string;
  employeeId: string;
  employeeName?: string | null;
  employeeCode?: string | null;
  employeeStatus?: EmployeeStatus | null;
  orgUnitName?: string | null;
  ruleCode: string;
  /** Only show it through `violationTitle`: it may reveal a pregnancy or a disability. */
  ruleName: string;
  isProtectedRule: boolean;
  severity: ViolationSeverity;
  outcome: ViolationOutcome;
  /** The business step in which the rule was checked. */
  context: string;
  /** Texts with a number, perhaps with a unit. */
  thresholdLimit?: string | null;
  actualValue?: string | null;
  message?: string | null;
  occurredAt?: string | null;
  relatedEntityType?: string | null;
  /** The approval session that decides on an exception. */
  exceptionApprovalId?: string | null;
  /** The business component that reported it. */
  callerBc?: string | null;
  hasCorrection: boolean;
  /** Ids of the correcting violations. */
  correctionIds?: string[] | null;
  /** Found by a new check after the employee's protection had changed. */
  needsReview: boolean;
};

export type ViolationListParams = {
  scope: 'my_team';
  severity?: ViolationSeverity[];
  outcomes?: ViolationOutcome[];
};

const { getList, getDetail } = hrmService('/hrm-compliance/v1');

export const listViolations = (params?: ViolationListParams) => getList<ComplianceViolation>('/violations', params);
export const getViolation = (id: string) => getDetail<ComplianceViolation>(`/violations/${pathSegment(id)}`);
