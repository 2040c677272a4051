import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import {
  readAllHrmPages,
  useHrmDetailQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmQuery,
  type HrmListParams,
} from '../hrmRequest';
import * as api from './leavesApi';

type Id = string | null | undefined;

const root = ['hrm', 'leaves'] as const;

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

export const useLeaveTypesQuery = () =>
  useHrmQuery(leavesKeys.types, () => readAllHrmPages((page) => api.listLeaveTypes({ state: ['active'], ...page })));

export const useMyLeaveRequestsQuery = (employeeId: Id, params?: HrmListParams) =>
  useHrmListQuery(leavesKeys.myRequests(employeeId, params), () => api.listMyLeaveRequests(employeeId!, params), {
    enabled: !!employeeId,
  });

export const useMyLeaveRequestsInfiniteQuery = (employeeId: Id, params?: HrmListParams, limit = 20) =>
  useHrmInfiniteQuery(
    leavesKeys.myRequests(employeeId, params),
    (page) => api.listMyLeaveRequests(employeeId!, { ...params, ...page }),
    { limit, enabled: !!employeeId },
  );

export const useLeaveRequestQuery = (id: Id) =>
  useHrmDetailQuery(leavesKeys.request(id), () => api.getLeaveRequest(id!), { enabled: !!id });

export const useLeaveEvidenceQuery = (requestId: Id) =>
  useHrmListQuery(leavesKeys.evidence(requestId), () => api.getLeaveEvidenceUrls(requestId!), {
    enabled: !!requestId,
  });

export const useMyLeaveBalancesQuery = (employeeId: Id, year?: number) =>
  useHrmListQuery(leavesKeys.balances(employeeId, year), () => api.listMyLeaveBalances(employeeId!, year), {
    enabled: !!employeeId,
  });

export const useLeaveBalanceLedgerQuery = (balanceId: Id, params?: HrmListParams, enabled = true) =>
  useHrmListQuery(leavesKeys.ledger(balanceId, params), () => api.listLeaveBalanceLedger(balanceId!, params), {
    enabled: enabled && !!balanceId,
  });

export const useTeamLeaveBalancesQuery = (params?: HrmListParams) =>
  useHrmListQuery(leavesKeys.teamBalances(params), () => api.getTeamLeaveBalances(params));

/** Another month's rows are not shown while this one loads. */
export const useMyMonthlyLeaveQuotaQuery = (month?: string) =>
  useHrmListQuery(leavesKeys.monthlyQuota(month), () => api.listMyMonthlyLeaveQuota(month), { keepData: false });

// The forms tell of failures: some codes ask the person a question.
const write = {
  showToastError: false,
  onSuccess: () => queryClient.invalidateQueries({ queryKey: leavesKeys.root }),
};

export const useSubmitLeaveMutation = () => useAppMutation({ mutationFn: api.submitLeaveRequest, ...write });

export const useCancelPendingLeaveMutation = () => useAppMutation({ mutationFn: api.cancelPendingLeave, ...write });

export const useCancelApprovedLeaveMutation = () =>
  useAppMutation({
    mutationFn: ({ id, body }: { id: string; body: { reason: string } }) => api.cancelApprovedLeave(id, body),
    ...write,
  });
