/*
 * Ties the calls for shift swaps, attendance corrections, regularizations and approvals to the
 * shared HRM query and mutation helpers. Reads take their cache keys from `shiftsKeys`, and reads
 * that need an id or a range are held back until it is there. Writes hand `shiftsKeys.root` to
 * `useHrmMutation`, while the two that decide approvals also invalidate the report queries, which
 * have a root key of their own.
 */
import {
  readAllHrmPages,
  enabledIf,
  silentFailure,
  succeededWhole,
  useHrmDetailQuery,
  useHrmEvidenceQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  withBody,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { reportsKeys } from '../reports/useReportsQueries';
import * as api from './shiftRequestsApi';
import { shiftsKeys } from './shiftsKeys';

type Id = string | null | undefined;

/**
 * `refetchOnMount: 'always'` asks the service again on each mount, even if the cached swap still
 * counts as fresh. The result of `enabledIf` is spread last, so its fields win over the two set
 * here. The `!` in `id!` checks nothing at run time: it relies on the query being disabled without
 * an id.
 */
export const useShiftSwapQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(shiftsKeys.swap(id), () => api.getShiftSwap(id!), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(id, options),
  });

/**
 * Waits for the location and both dates; with a location and a start but no end the condition is
 * falsy and nothing is asked. Other fields of `params` don't hold the request back, but they are
 * part of the key.
 */
export const useEligibleSwapPeersQuery = (params: api.EligiblePeersParams, options?: HrmReadOptions) =>
  useHrmListQuery(
    shiftsKeys.eligiblePeers(params),
    () => api.listEligibleSwapPeers(params),
    enabledIf(params.locationId && params.fromDate && params.toDate, options),
  );

/**
 * The filter is in the key as well as in the request, so two filters don't share a cache entry.
 */
export const useShiftSwapsQuery = (params?: api.ShiftSwapParams, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.shiftSwaps(params), () => api.listShiftSwaps(params), options);

/**
 * `as const` keeps `scope` and `status` as literal types instead of plain strings. The limit is
 * sent with the filter, so one request asks for at most 50 swaps.
 */
const awaitingMyResponse = { scope: 'mine', status: 'pending_partner_response', limit: 50 } as const;

/** The person's swaps that wait for the partner's answer, refetched every minute for the approvals badge. */
export const useSwapsAwaitingMyResponseQuery = (options?: HrmReadOptions) =>
  useShiftSwapsQuery(awaitingMyResponse, { staleTime: 60_000, refetchInterval: 60_000, ...options });

export const useCorrectionRequestsQuery = (params?: api.AttendanceRequestParams, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.correctionRequests(params), () => api.listCorrectionRequests(params), options);

export const useCorrectionAuditTrailQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.correctionAuditTrail(id), () => api.getCorrectionAuditTrail(id!), enabledIf(id, options));

/**
 * Unlike the audit trail, this passes the bare id and the uncalled function: handling a missing id
 * is left to `useHrmEvidenceQuery`.
 */
export const useCorrectionEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(shiftsKeys.correctionEvidence(id), id, api.getCorrectionEvidenceUrls, options);

export const useRegularizationsQuery = (params?: api.AttendanceRequestParams, options?: HrmReadOptions) =>
  useHrmListQuery(shiftsKeys.regularizations(params), () => api.listRegularizations(params), options);

export const useRegularizationEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(shiftsKeys.regularizationEvidence(id), id, api.getRegularizationEvidenceUrls, options);

/**
 * Each kind of evidence has its own key builder, so a bypass and a correction are cached apart.
 */
export const useBypassEvidenceQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(shiftsKeys.bypassEvidence(id), id, api.getBypassEvidenceUrls, options);

/** The whole inbox. Without the right to decide (403) the query fails at once; other failures are retried twice. */
export const useShiftApprovalsInboxQuery = (options?: HrmReadOptions) =>
  useHrmQuery(shiftsKeys.approvalsInbox, () => readAllHrmPages(api.listShiftApprovalsInbox), {
    ...options,
    // `failures` is 0 at the first failure. A 500 gives 0, 1, then 2, so two retries follow and
    // the third failure is final; a 403 stops at 0. It stands after `...options`, so a caller
    // can't replace this rule.
    retry: (failures, error) => failures < 2 && !isHrmForbidden(error),
  });

/**
 * A mutation takes a single variable, so id and reason travel together and are taken apart again
 * for the two-argument calls.
 */
type WithReason = { id: string; reason?: string };

export const useCreateShiftSwapMutation = () => useHrmMutation(shiftsKeys.root, api.createShiftSwap, silentFailure);
export const useAcceptShiftSwapMutation = () =>
  useHrmMutation(shiftsKeys.root, api.acceptShiftSwap, { ...silentFailure, loadingText: 'Đang chấp nhận đổi ca...' });
export const useRejectShiftSwapMutation = () =>
  useHrmMutation(shiftsKeys.root, ({ id, reason }: WithReason) => api.rejectShiftSwap(id, reason), {
    ...silentFailure,
    loadingText: 'Đang từ chối đổi ca...',
  });
export const useCancelShiftSwapMutation = () =>
  useHrmMutation(shiftsKeys.root, ({ id, reason }: WithReason) => api.cancelShiftSwap(id, reason), {
    ...silentFailure,
    loadingText: 'Đang huỷ đề xuất...',
  });

export const useCreateCorrectionMutation = () => useHrmMutation(shiftsKeys.root, api.createCorrection, silentFailure);
/** @public */
export const useCorrectionBulkCreateMutation = () =>
  useHrmMutation(shiftsKeys.root, api.correctionRequestBulkCreate, {
    loadingText: 'Đang tạo đơn hàng loạt...',
    showToastSuccess: succeededWhole,
  });
/**
 * Spreads `silentFailure` like the other writes here, except the bulk creation above, which leaves
 * failures to the defaults of `useHrmMutation`.
 */
export const useResubmitCorrectionMutation = () =>
  useHrmMutation(shiftsKeys.root, withBody(api.resubmitCorrection), {
    ...silentFailure,
    loadingText: 'Đang gửi lại đơn...',
  });
export const useCancelCorrectionMutation = () =>
  useHrmMutation(shiftsKeys.root, api.cancelCorrection, { ...silentFailure, loadingText: 'Đang huỷ đơn...' });

export const useCreateRegularizationMutation = () =>
  useHrmMutation(shiftsKeys.root, api.createRegularization, silentFailure);
export const useResubmitRegularizationMutation = () =>
  useHrmMutation(shiftsKeys.root, withBody(api.resubmitRegularization), {
    ...silentFailure,
    loadingText: 'Đang gửi lại đơn...',
  });
export const useCancelRegularizationMutation = () =>
  useHrmMutation(shiftsKeys.root, api.cancelRegularization, { ...silentFailure, loadingText: 'Đang huỷ đơn...' });

/** The reports show the corrected times, too. */
const renewReports = () => queryClient.invalidateQueries({ queryKey: reportsKeys.root });

/** Succeeds even if single items failed: the response lists them. */
export const useBulkShiftApprovalsMutation = () =>
  useHrmMutation(shiftsKeys.root, api.bulkShiftApprovals, {
    ...silentFailure,
    showToastSuccess: succeededWhole,
    onSuccess: renewReports,
  });
/**
 * A single decision has no partial success to look out for, so `succeededWhole` isn't needed here;
 * the reports are renewed just as after a bulk decision.
 */
export const useDecideShiftApprovalMutation = () =>
  useHrmMutation(shiftsKeys.root, api.decideShiftApproval, { ...silentFailure, onSuccess: renewReports });
