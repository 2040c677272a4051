import { readyIf, useHrmDetailQuery, useHrmListQuery, type HrmReadOptions } from '../hrmRequest';
import * as api from './payApi';

type Id = string | null | undefined;

const root = ['hrm', 'pay'] as const;

export const payKeys = {
  payslips: [...root, 'payslips'],
  payslip: (periodId: Id) => [...root, 'payslip', periodId ?? ''],
  adjustments: (params?: api.AdjustmentParams) => [...root, 'adjustments', params ?? {}],
  adjustment: (id: Id) => [...root, 'adjustment', id ?? ''],
  adjustmentEvidence: (id: Id) => [...root, 'adjustment-evidence', id ?? ''],
};

export const useMyPayslipsQuery = (options?: HrmReadOptions) =>
  useHrmListQuery(payKeys.payslips, api.listMyPayslips, options);

export const useMyPayslipQuery = (periodId: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(payKeys.payslip(periodId), () => api.getMyPayslip(periodId!), readyIf(periodId, options));

export const useMyAdjustmentsQuery = (params?: api.AdjustmentParams, options?: HrmReadOptions) =>
  useHrmListQuery(payKeys.adjustments(params), () => api.listMyAdjustments(params), options);

export const useMyAdjustmentQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(payKeys.adjustment(id), () => api.getMyAdjustment(id!), readyIf(id, options));

/** The links open their files for a short time only: they are asked for anew whenever they are shown. */
export const useMyAdjustmentEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmListQuery(payKeys.adjustmentEvidence(id), () => api.getMyAdjustmentEvidenceUrls(id!), {
    staleTime: 0,
    ...readyIf(id, options),
  });
