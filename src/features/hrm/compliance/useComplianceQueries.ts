import { enabledIf, useHrmDetailQuery, useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { getViolation, listViolations, type ViolationListParams } from './complianceApi';

const root = ['hrm', 'compliance'] as const;

export const complianceKeys = {
  violations: (params?: ViolationListParams) => [...root, 'violations', params ?? {}],
  violation: (id?: string | null) => [...root, 'violation', id ?? ''],
};

/** The violations list and the manager's home use the same parameters, so that they share one cache entry. */
export const TEAM_VIOLATIONS: ViolationListParams = { scope: 'my_team' };

export const useViolationsQuery = (params?: ViolationListParams, options?: HrmReadOptions) =>
  useHrmListQuery(complianceKeys.violations(params), () => listViolations(params), options);

export const useViolationQuery = (id?: string | null, options?: HrmReadOptions) =>
  useHrmDetailQuery(complianceKeys.violation(id), () => getViolation(id!), enabledIf(id, options));
