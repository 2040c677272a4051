/*
 * Ties each leave API call to a cache key and to the shared HRM query and mutation hooks. Reads
 * differ in how they page and in whether they refetch on opening. All keys begin with one root,
 * which the mutations pass on, so that a submission marks balances, requests and quotas as stale
 * together. Failures of mutations raise no toast; the calling form has to show them.
 */
import {
  readAllHrmPages,
  enabledIf,
  silentFailure,
  useHrmDetailQuery,
  useHrmEvidenceQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  withBody,
  type HrmListParams,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import type { AppMutationOptions } from '@/services/query/useAppMutation';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { onlyWithFields } from '@/utils/onlyWithFields';
import * as api from './leavesApi';

/**
 * May be missing while the record that supplies it is still loading.
 */
type Id = string | null | undefined;

const root = ['hrm', 'leaves'] as const;

/**
 * Missing arguments get a fixed placeholder, so equal calls share an entry: myRequests(undefined)
 * gives ['hrm', 'leaves', 'requests', '', {}]. A new key must start with the root too, or a
 * submission won't invalidate it.
 */
export const leavesKeys = {
  root,
  monthlyQuota: (month?: string) => [...root, 'monthly-quota', month ?? 'current'],
  types: [...root, 'types'],
  myRequests: (employeeId: Id, params?: HrmListParams) => [...root, 'requests', employeeId ?? '', params ?? {}],
  request: (id: Id) => [...root, 'request', id ?? ''],
  evidence: (id: Id) => [...root, 'evidence', id ?? ''],
  balances: (employeeId: Id, year?: number) => [...root, 'balances', employeeId ?? '', year ?? 0],
  ledger: (balanceId: Id, params?: HrmListParams) => [...root, 'ledger', balanceId ?? '', params ?? {}],
  teamBalances: (params?: HrmListParams) => [...root, 'team-balances', params ?? {}],
};

/**
 * Joins all pages into one list, so callers can search it without paging: pages of 60 and 50 with
 * a total of 110 give 110 types. Only active types are requested.
 */
export const useLeaveTypesQuery = (options?: HrmReadOptions) =>
  useHrmQuery(
    leavesKeys.types,
    () => readAllHrmPages((page) => api.listLeaveTypes({ state: ['active'], ...page })),
    options,
  );

/** @public */
export const useMyLeaveRequestsQuery = (employeeId: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(
    leavesKeys.myRequests(employeeId, params),
    () => api.listMyLeaveRequests(employeeId!, params),
    enabledIf(employeeId, options),
  );

/**
 * The page is spread last, so its offset and limit win over any in params. The assertion on
 * employeeId relies on enabledIf holding the fetch back until the id is known.
 */
export const useMyLeaveRequestsInfiniteQuery = (
  employeeId: Id,
  params?: HrmListParams,
  limit = 20,
  options?: HrmReadOptions,
) =>
  useHrmInfiniteQuery(
    leavesKeys.myRequests(employeeId, params),
    (page) => api.listMyLeaveRequests(employeeId!, { ...params, ...page }),
    limit,
    enabledIf(employeeId, options),
  );

export const useLeaveRequestQuery = (id: Id, options?: HrmReadOptions) =>
  useHrmDetailQuery(leavesKeys.request(id), () => api.getLeaveRequest(id!), enabledIf(id, options));

export const useLeaveEvidenceQuery = (requestId: Id, options?: HrmReadOptions) =>
  useHrmEvidenceQuery(leavesKeys.evidence(requestId), requestId, api.getLeaveEvidenceUrls, options);

/** Managers' decisions may change balances at any time: fetch them whenever a screen opens. */
const ALWAYS = { refetchOnMount: 'always' } as const;

/**
 * ALWAYS is spread first, so that an option from the caller can still override it.
 */
export const useMyLeaveBalancesQuery = (employeeId: Id, year?: number, options?: HrmReadOptions) =>
  useHrmListQuery(leavesKeys.balances(employeeId, year), () => api.listMyLeaveBalances(employeeId!, year), {
    ...ALWAYS,
    ...enabledIf(employeeId, options),
  });

export const useLeaveBalanceLedgerQuery = (balanceId: Id, params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(leavesKeys.ledger(balanceId, params), () => api.listLeaveBalanceLedger(balanceId!, params), {
    ...ALWAYS,
    ...enabledIf(balanceId, options),
  });

/**
 * Needs no id, so only the caller's options can hold this fetch back.
 */
export const useTeamLeaveBalancesQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(leavesKeys.teamBalances(params), () => api.getTeamLeaveBalances(params), { ...ALWAYS, ...options });

/** Another month's rows are not shown while this one loads. */
export const useMyMonthlyLeaveQuotaQuery = (month?: string, options?: HrmReadOptions) =>
  useHrmQuery(
    leavesKeys.monthlyQuota(month),
    async () =>
      onlyWithFields(unwrapHrmList((await api.listMyMonthlyLeaveQuota(month)).data), 'leaveTypeCode', 'month'),
    { ...ALWAYS, keepData: false, ...options },
  );

/**
 * A caller may turn off the success toast, as useMonthlyLeave does because one press can send
 * several requests and it reports the result itself.
 */
export const useSubmitLeaveMutation = (options?: Pick<AppMutationOptions<unknown>, 'showToastSuccess'>) =>
  useHrmMutation(leavesKeys.root, api.submitLeaveRequest, { ...silentFailure, ...options });
export const useCancelPendingLeaveMutation = () =>
  useHrmMutation(leavesKeys.root, api.cancelPendingLeave, silentFailure);
export const useCancelApprovedLeaveMutation = () =>
  useHrmMutation(leavesKeys.root, withBody(api.cancelApprovedLeave), silentFailure);
