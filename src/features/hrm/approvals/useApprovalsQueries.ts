import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { readHrmTotal, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import {
  succeededWhole,
  useHrmDetailQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmQuery,
  type HrmListParams,
} from '../hrmRequest';
import { useHrmPermission } from '../useHrmPermission';
import * as api from './approvalsApi';

const root = ['hrm', 'approvals'] as const;
const delegationsAll = [...root, 'delegations'] as const;

export const approvalsKeys = {
  root,
  inbox: (params?: HrmListParams) => [...root, 'inbox', params ?? {}],
  sessions: (params?: HrmListParams) => [...root, 'sessions', params ?? {}],
  session: (id: string) => [...root, 'session', id],
  delegations: (params?: HrmListParams) => [...delegationsAll, params ?? {}],
  delegationsAll,
  requestTypes: (params?: api.RequestTypeParams) => [...root, 'request-types', params ?? {}],
};

const activeTypes: api.RequestTypeParams = { statuses: ['active'], limit: 100 };

export const useRequestTypesQuery = (params = activeTypes) =>
  useHrmListQuery(approvalsKeys.requestTypes(params), () => api.listRequestTypes(params), { staleTime: 1_800_000 });

/** The first page, for those who may approve. */
export function useInboxQuery(params?: HrmListParams) {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  return useHrmListQuery(approvalsKeys.inbox(params), () => api.listInbox(params), { enabled: allowed });
}

async function countInbox() {
  const { data } = await api.listInbox({ offset: 0, limit: 1 });
  return readHrmTotal(data) ?? unwrapHrmList(data).length;
}

export const useInboxBadgeCountQuery = (enabled = true) =>
  useHrmQuery([...approvalsKeys.inbox(), 'badge-count'], countInbox, {
    enabled,
    staleTime: 60_000,
    // Who may not approve isn't asked about again and again; who has had an answer was refused by a passing fault.
    refetchInterval: ({ state }) => (state.data !== undefined || !isHrmForbidden(state.error)) && 60_000,
  });

export const useInboxInfiniteQuery = (params?: HrmListParams, limit = 20) =>
  useHrmInfiniteQuery(approvalsKeys.inbox(params), (page) => api.listInbox({ ...params, ...page }), { limit });

export const useMySessionsQuery = (params?: HrmListParams) =>
  useHrmListQuery(approvalsKeys.sessions(params), () => api.listSessions(params));

export const useMySessionsInfiniteQuery = (params?: HrmListParams, limit = 20) =>
  useHrmInfiniteQuery(approvalsKeys.sessions(params), (page) => api.listSessions({ ...params, ...page }), { limit });

export const useSessionDetailQuery = (id: string | null | undefined) =>
  useHrmDetailQuery(approvalsKeys.session(id ?? ''), () => api.getSession(id!), { enabled: !!id });

const refreshAll = () => queryClient.invalidateQueries({ queryKey: approvalsKeys.root });

export const useDecideSessionMutation = () =>
  useAppMutation({
    mutationFn: ({ id, body }: { id: string; body: api.SessionDecision }) => api.decideSession(id, body),
    onSuccess: refreshAll,
  });

/** The caller tells of the sessions that failed. */
export const useBulkDecideMutation = () =>
  useAppMutation({ mutationFn: api.bulkDecide, showToastSuccess: succeededWhole, onSuccess: refreshAll });

export const useDelegationsQuery = (params?: HrmListParams) =>
  useHrmListQuery(approvalsKeys.delegations(params), () => api.listDelegations(params));

const refreshDelegations = () => queryClient.invalidateQueries({ queryKey: approvalsKeys.delegationsAll });

export const useCreateDelegationMutation = () =>
  useAppMutation({ mutationFn: api.createDelegation, onSuccess: refreshDelegations });

export const useEditDelegationMutation = () =>
  useAppMutation({
    mutationFn: ({ id, body }: { id: string; body: api.DelegationPatch }) => api.patchDelegation(id, body),
    onSuccess: refreshDelegations,
  });

export const useCancelDelegationMutation = () =>
  useAppMutation({ mutationFn: api.cancelDelegation, onSuccess: refreshDelegations });
