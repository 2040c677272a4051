/*
 * Holds the cache keys and hooks by which screens read and change approvals. A decision
 * invalidates everything under the common root, while a change to a delegation touches only the
 * delegations. The badge count is stored below the inbox key and has two sources: its own query,
 * which polls, and the first page of the unfiltered inbox list. The decision mutations share a
 * mutation key, by which lastDecisionAt finds them in the mutation cache.
 */
import {
  readAllHrmPages,
  enabledIf,
  silentFailure,
  succeededWhole,
  useHrmDetailQuery,
  useHrmInfiniteQuery,
  useHrmListQuery,
  useHrmMutation,
  useHrmQuery,
  withBody,
  type HrmListParams,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import { queryClient } from '@/services/query/queryClient';
import { currentUserId, useAuthStore } from '@/stores/useAuthStore';
import { readHrmTotal, unwrapHrmList, type HrmListEnvelope } from '@/utils/hrm/hrmEnvelope';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useHrmPermission } from '../useHrmPermission';
import * as api from './approvalsApi';

const root = ['hrm', 'approvals'] as const;

/**
 * Each key starts with the root, and the order of the parts matters because invalidation matches
 * by prefix. Missing params become {}, which as a filter matches an object with any fields:
 * delegations() also covers delegations({ status: 'active' }).
 */
export const approvalsKeys = {
  root,
  inbox: (params?: HrmListParams) => [...root, 'inbox', params ?? {}],
  sessions: (params?: HrmListParams) => [...root, 'sessions', params ?? {}],
  session: (id: string) => [...root, 'session', id],
  delegations: (params?: HrmListParams) => [...root, 'delegations', params ?? {}],
  requestTypes: (params?: api.RequestTypeParams) => [...root, 'request-types', params ?? {}],
};

const activeTypes: api.RequestTypeParams = { statuses: ['active'], limit: 100 };

/**
 * The same params form the key and the request, so each filter has its own cache entry. It stays
 * fresh for 1,800,000 ms, which is 30 minutes, unless the caller's options say otherwise.
 */
export const useRequestTypesQuery = (params = activeTypes, options?: HrmReadOptions) =>
  useHrmListQuery(approvalsKeys.requestTypes(params), () => api.listRequestTypes(params), {
    staleTime: 1_800_000,
    ...options,
  });

/** Fetches all pages, since callers count the requests. Disabled without the right to approve. */
export function useInboxQuery(params?: HrmListParams, options?: HrmReadOptions) {
  // In the request below, page is spread after params. Its offset and limit must win, or each
  // round would ask for the same page.
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  return useHrmQuery(
    approvalsKeys.inbox(params),
    () => readAllHrmPages((page) => api.listInbox({ ...params, ...page })),
    enabledIf(allowed, options),
  );
}

/**
 * As it extends the key of the unfiltered inbox, invalidating the inbox or the root reaches the
 * badge too.
 */
const badgeKey = [...approvalsKeys.inbox(), 'badge-count'];
/**
 * A total of 0 is kept, since ?? passes on only null and undefined. Without a total, the items on
 * the page are counted.
 */
const countOf = (body: HrmListEnvelope) => readHrmTotal(body) ?? unwrapHrmList(body).length;

/**
 * Asks for a single item, because the total is what matters. The caller's options come last and
 * can replace the polling.
 */
export const useInboxBadgeCountQuery = (options?: HrmReadOptions) =>
  useHrmQuery(badgeKey, async () => countOf((await api.listInbox({ offset: 0, limit: 1 })).data), {
    staleTime: 60_000,
    // Stop polling after a 403, unless an earlier fetch succeeded: then the person may approve, and the 403 will pass.
    refetchInterval: ({ state }) => (state.dataUpdateCount > 0 || !isHrmForbidden(state.error)) && 60_000,
    ...options,
  });

/**
 * Shaped like a normal answer, so that countOf reads a total of 0 from it.
 */
const NOTHING = { data: { data: [], pagination: { total: 0 } } };

/** Returns an empty page after a 403: the service refuses people who approve nothing, which is most of the staff. */
export async function readInboxPage(params?: HrmListParams): Promise<{ data: HrmListEnvelope<api.ApprovalInboxItem> }> {
  try {
    return await api.listInbox(params);
  } catch (error) {
    if (isHrmForbidden(error)) return NOTHING;
    // Other failures must reach the query, or a broken connection would look like an empty inbox.
    throw error;
  }
}

export const useInboxInfiniteQuery = (params?: HrmListParams, limit = 20, options?: HrmReadOptions) =>
  useHrmInfiniteQuery(
    approvalsKeys.inbox(params),
    async (page) => {
      // Read before the request starts, to be compared with the user after it. Otherwise one
      // person's count could end up in another's badge.
      const { user } = useAuthStore.getState();
      // Only the first page without params updates the badge below: a filtered total would be too
      // low for it.
      const answer = await readInboxPage({ ...params, ...page });
      // By now somebody else may have signed in.
      const isOwn = currentUserId() === user?.id;
      // The tab's badge must not contradict the list. If the service refused the count, the badge stays empty.
      if (isOwn && !params && !page.offset)
        queryClient.setQueryData<number>(badgeKey, (count) => (count === undefined ? undefined : countOf(answer.data)));
      return answer;
    },
    limit,
    options,
  );

/** @public */
export const useMySessionsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmListQuery(approvalsKeys.sessions(params), () => api.listSessions(params), options);

export const useMySessionsInfiniteQuery = (params?: HrmListParams, limit = 20, options?: HrmReadOptions) =>
  useHrmInfiniteQuery(
    approvalsKeys.sessions(params),
    (page) => api.listSessions({ ...params, ...page }),
    limit,
    options,
  );

/**
 * The empty string only completes the key while there is no id. The id also decides whether the
 * query is enabled, which is what justifies id! in the request.
 */
export const useSessionDetailQuery = (id: string | null | undefined, options?: HrmReadOptions) =>
  useHrmDetailQuery(approvalsKeys.session(id ?? ''), () => api.getSession(id!), enabledIf(id, options));

/**
 * Marks single and bulk decisions alike. lastDecisionAt takes the latest submittedAt among them,
 * so a decision counts from the moment it is submitted, even if it fails later. With none in the
 * cache the result is 0.
 */
const decisionKey = [...root, 'decision'];

export const useDecideSessionMutation = () =>
  useHrmMutation(approvalsKeys.root, withBody(api.decideSession), { ...silentFailure, mutationKey: decisionKey });

/** The caller shows which sessions failed. */
export const useBulkDecideMutation = () =>
  useHrmMutation(approvalsKeys.root, api.bulkDecide, {
    ...silentFailure,
    mutationKey: decisionKey,
    showToastSuccess: succeededWhole,
  });

/** When the person last made a decision, remembered for some minutes. Data fetched before that may be outdated. */
export const lastDecisionAt = (): number =>
  Math.max(
    0,
    ...queryClient
      .getMutationCache()
      .findAll({ mutationKey: decisionKey })
      .map(({ state }) => state.submittedAt),
  );

export const useDelegationsQuery = (params?: HrmListParams, options?: HrmReadOptions) =>
  useHrmQuery(approvalsKeys.delegations(params), () => api.readDelegations(params), options);

/**
 * These three invalidate the delegations under any filter and leave the inbox and the sessions as
 * they are.
 */
export const useCreateDelegationMutation = () =>
  useHrmMutation(approvalsKeys.delegations(), api.createDelegation, silentFailure);
export const useEditDelegationMutation = () =>
  useHrmMutation(approvalsKeys.delegations(), withBody(api.patchDelegation), silentFailure);
export const useCancelDelegationMutation = () =>
  useHrmMutation(approvalsKeys.delegations(), api.cancelDelegation, silentFailure);
