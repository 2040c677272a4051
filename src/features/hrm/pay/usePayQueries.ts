/*
 * Binds the read calls of the pay API to query hooks, each with a cache key from one shared table.
 * The hooks pass the caller's options on, and those for a single record also depend on an id that
 * may not be known yet.
 */
import {
  enabledIf,
  useHrmDetailQuery,
  useHrmEvidenceQuery,
  useHrmListQuery,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import * as api from './payApi';

type Id = string | null | undefined;

const root = ['hrm', 'pay'] as const;

/**
 * The list and the single record have different third parts, "payslips" and "payslip", so a key
 * prefix for one doesn't match the other.
 */
export const payKeys = {
  payslips: [...root, 'payslips'],
  payslip: (periodId: Id) => [...root, 'payslip', periodId ?? ''],
  adjustments: (params?: api.AdjustmentParams) => [...root, 'adjustments', params ?? {}],
  adjustment: (id: Id) => [...root, 'adjustment', id ?? ''],
  adjustmentEvidence: (id: Id) => [...root, 'adjustment-evidence', id ?? ''],
};

export const useMyPayslipsQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(payKeys.payslips, api.listMyPayslips, options);

/**
 * The `!` on the id relies on enabledIf to hold the request back until there is an id.
 */
export const useMyPayslipQuery = (periodId: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(payKeys.payslip(periodId), () => api.getMyPayslip(periodId!), enabledIf(periodId, options));

export const useMyAdjustmentsQuery = (params?: api.AdjustmentParams, options?: HrmReadOptions) =>
  useHrmListQuery(payKeys.adjustments(params), () => api.listMyAdjustments(params), options);

export const useMyAdjustmentQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(payKeys.adjustment(id), () => api.getMyAdjustment(id!), enabledIf(id, options));

export const useMyAdjustmentEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(payKeys.adjustmentEvidence(id), id, api.getMyAdjustmentEvidenceUrls, options);
