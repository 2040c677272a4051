import { readHrmTotal, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import {
  readyIf,
  succeededWhole,
  useHrmDetailQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  withBody,
  type HrmListParams,
  type HrmReadOptions,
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

export const useRequestTypesQuery = (params = activeTypes, options?: HrmReadOptions) =>
  useHrmListQuery(approvalsKeys.requestTypes(params), () => api.listRequestTypes(params), {
    staleTime: 1_800_000,
    ...options,
  });

/** The first page, for those who may approve. */
export function useInboxQuery(params?: HrmListParams, options?: HrmReadOptions) {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  return useHrmListQuery(approvalsKeys.inbox(params), () => api.listInbox(params), readyIf(allowed, options));
}

async function countInbox() {
  const { data } = await api.listInbox({ offset: 0, limit: 1 });
  return readHrmTotal(data) ?? unwrapHrmList(data).length;
}

export const useInboxBadgeCountQuery = (options?: HrmReadOptions) =>
  useHrmQuery([...approvalsKeys.inbox(), 'badge-count'], countInbox, {
    staleTime: 60_000,
    // Who may not approve isn't asked about again and again; who has had an answer was refused by a passing fault.
    refetchInterval: ({ state }) => (state.data !== undefined || !isHrmForbidden(state.error)) && 60_000,
    ...options,
  });

export const useInboxInfiniteQuery = (params?: HrmListParams, limit = 20, options?: HrmReadOptions) =>
  useHrmInfiniteQuery(approvalsKeys.inbox(params), (page) => api.listInbox({ ...params, ...page }), limit, options);

export const useMySessionsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(approvalsKeys.sessions(params), () => api.listSessions(params), options);

export const useMySessionsInfiniteQuery = (params?: HrmListParams, limit = 20, options?: HrmReadOptions) =>
  useHrmInfiniteQuery(
    approvalsKeys.sessions(params),
    (page) => api.listSessions({ ...params, ...page }),
    limit,
    options,
  );

export const useSessionDetailQuery = (id: string | null | undefined, options?: HrmReadOptions) =>
  useHrmDetailQuery(approvalsKeys.session(id ?? ''), () => api.getSession(id!), readyIf(id, options));

export const useDecideSessionMutation = () => useHrmMutation(approvalsKeys.root, withBody(api.decideSession));

/** The caller tells of the sessions that failed. */
export const useBulkDecideMutation = () =>
  useHrmMutation(approvalsKeys.root, api.bulkDecide, { showToastSuccess: succeededWhole });

export const useDelegationsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(approvalsKeys.delegations(params), () => api.listDelegations(params), options);

export const useCreateDelegationMutation = () => useHrmMutation(approvalsKeys.delegationsAll, api.createDelegation);
export const useEditDelegationMutation = () =>
  useHrmMutation(approvalsKeys.delegationsAll, withBody(api.patchDelegation));
export const useCancelDelegationMutation = () => useHrmMutation(approvalsKeys.delegationsAll, api.cancelDelegation);
