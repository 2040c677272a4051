import { isHrmForbidden } from '@/utils/hrm/hrmErrors';

/** What counts of a query here: those of the cache have it. */
export type JoinableQuery = {
  data: unknown;
  error: unknown;
  isError: boolean;
  isEnabled: boolean;
  fetchStatus: string;
  isRefetching: boolean;
  refetch: () => Promise<{ isError: boolean }>;
};

/**
 * What a screen shows that needs all of these queries, some of which may wait for another's id: it is loading until each
 * has its data, and has failed when one that is missing won't come. What is there stays when a later fetch fails.
 * `onRetry` fetches those that failed, `refresh` all of them. Unlike `refetch`, both leave out disabled queries.
 */
export function joinQueries(...queries: readonly JoinableQuery[]) {
  const missing = queries.filter(({ data }) => data === undefined);
  const isComing = missing.some(({ fetchStatus }) => fetchStatus !== 'idle');
  const refetch = async (which: readonly JoinableQuery[]) => {
    const results = await Promise.all(which.filter(({ isEnabled }) => isEnabled).map((query) => query.refetch()));
    return results.every(({ isError }) => !isError);
  };
  const failed = queries.filter(({ isError }) => isError);
  return {
    isLoading: isComing,
    isError: missing.length > 0 && !isComing,
    error: missing.find(({ isError }) => isError)?.error,
    /** The last fetch of at least one has failed; data from before may still be there. */
    hasFailed: failed.length > 0,
    isRefreshing: queries.some(({ isRefetching }) => isRefetching),
    /** Nothing failed, and yet something is missing: the answer that others wait for didn't hold what they need. */
    onRetry: () => void refetch(failed.length ? failed : queries),
    /** Whether all went well. */
    refresh: () => refetch(queries),
  };
}

/**
 * A query that the screen can do without: once it has failed it counts as empty, until it has data. Who may not ask for
 * it misses nothing.
 */
export function optionalQuery(query: JoinableQuery & { isFetched: boolean }): JoinableQuery {
  const { data, error, isError, isEnabled, fetchStatus, isRefetching, refetch, isFetched } = query;
  return {
    data: data ?? (isFetched ? null : undefined),
    error,
    isError: isError && !isHrmForbidden(error),
    isEnabled,
    fetchStatus,
    isRefetching,
    refetch,
  };
}
