import { useQuery, type Query, type QueryKey, type UseQueryOptions, type UseQueryResult } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { useInFront } from '@/hooks/useInFront';
import type { RequestError } from '../apis/apiErrors';
import { queryClient } from './queryClient';
import { type Renewal, useRefetchOnReturn } from './renewal';
import { isSilentRefetch } from './silentRefetch';
import { useReportedError } from './useReportedError';
import { type OverlayContext, overlayDuringFetch } from './whileLoading';

export type AppQueryOptions<TFetched, TData = TFetched, TError = RequestError> = Omit<
  UseQueryOptions<TFetched, TError, TData>,
  'queryKey' | 'queryFn'
> &
  Pick<Renewal, 'refetchOnFocus'> & {
    /** Show the blocking overlay during each fetch, unless a push or a screen that isn't in front has started it. */
    showLoading?: boolean;
    loadingText?: string;
    showToastError?: boolean;
    toastDuration?: number;
    /**
     * Keep showing the previous key's data until the new key has its own, but not while the query is disabled. A
     * function decides by the previous key.
     */
    keepData?: boolean | ((lastKey: QueryKey) => boolean);
    /** Called once for each failure. */
    onError?: (error: TError) => void;
  };

/** Returns the previous key's data, unless it has left the cache, for instance because another person has signed in. */
export const lastKeysData = (data: unknown, query?: { queryHash: string }) =>
  query && queryClient.getQueryCache().get(query.queryHash) === query ? data : undefined;

const dataAfter = (isKept: (lastKey: QueryKey) => boolean) => (data: unknown, query?: Query) =>
  query && isKept(query.queryKey) ? lastKeysData(data, query) : undefined;

/** Reads server data through the app's cache. */
export function useAppQuery<TFetched, TData = TFetched, TError = RequestError>(
  queryKey: QueryKey,
  fetch: () => Promise<TFetched>,
  {
    showLoading = false,
    loadingText = 'Đang tải...',
    showToastError,
    toastDuration,
    keepData = true,
    refetchOnFocus,
    onError,
    ...options
  }: AppQueryOptions<TFetched, TData, TError> = {},
): UseQueryResult<TData, TError> {
  const { isInFront } = useInFront();
  const [isFetchingAlready] = useState(() => showLoading && queryClient.isFetching({ queryKey, exact: true }) > 0);
  const showOverlay = (context: OverlayContext) => {
    if (showLoading && isInFront() && !isSilentRefetch(queryKey)) overlayDuringFetch(loadingText, context, isInFront);
  };
  const query = useQuery<TFetched, TError, TData>({
    ...(keepData &&
      options.enabled !== false && {
        placeholderData: (typeof keepData === 'function' ? dataAfter(keepData) : lastKeysData) as never,
      }),
    ...(refetchOnFocus && { refetchOnMount: refetchOnFocus }),
    ...options,
    queryKey,
    queryFn: (context) => {
      showOverlay(context);
      return fetch();
    },
  });
  // If the person has left the screen and opens it again, the first fetch goes on: its overlay covers only the old screen.
  const coverAgain = useEffectEvent(() => options.enabled !== false && showOverlay({ client: queryClient, queryKey }));
  useEffect(() => {
    if (isFetchingAlready) coverAgain();
  }, [isFetchingAlready]);
  useReportedError(query, { showToastError, toastDuration, onError });
  useRefetchOnReturn(refetchOnFocus, queryKey, options.enabled !== false, query.refetch);
  return query;
}
