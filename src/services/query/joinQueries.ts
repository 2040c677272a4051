import { isHrmForbidden } from '@/utils/hrm/hrmErrors';

/** The fields of a query that are used here. */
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
 * For a screen that needs all of these queries, some of which may be disabled until another has fetched an id. The
 * screen is loading while missing data is being fetched, and has failed if data is missing and nothing fetches it. Data
 * that is there stays when a later fetch fails. `onRetry` fetches the queries that failed, `refresh` all of them.
 * Unlike `refetch`, both leave out disabled queries.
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
    /** The last fetch of at least one query has failed. Its older data may still be there. */
    hasFailed: failed.length > 0,
    isRefreshing: queries.some(({ isRefetching }) => isRefetching),
    /**
     * If data is missing though no query has failed, an answer lacked the id that another query needs: all are fetched.
     */
    onRetry: () => void refetch(failed.length ? failed : queries),
    /** Resolves to whether all fetches succeeded. */
    refresh: () => refetch(queries),
  };
}

/**
 * Makes a query optional for the screen: once it has failed, it counts as empty until it has data. A refusal for lack
 * of rights doesn't count as a failure at all.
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
