import { useQuery, type Query, type QueryKey, type UseQueryOptions, type UseQueryResult } from '@tanstack/react-query';
import { useInFront } from '@/utils/useInFront';
import type { RequestError } from '../apis/apiErrors';
import { queryClient } from './queryClient';
import { type Renewal, useRefetchOnReturn } from './renewal';
import { isSilentRefetch } from './silentRefetch';
import { useReportedError } from './useReportedError';
import { overlayDuringFetch } from './whileLoading';

export type AppQueryOptions<TFetched, TData = TFetched, TError = RequestError> = Omit<
  UseQueryOptions<TFetched, TError, TData>,
  'queryKey' | 'queryFn'
> &
  Pick<Renewal, 'refetchOnFocus'> & {
    /** Show the blocking overlay during each fetch, unless a push or a screen that isn't in front starts it. */
    showLoading?: boolean;
    loadingText?: string;
    showToastError?: boolean;
    toastDuration?: number;
    /**
     * Go on showing the last key's data until the new key has its own; never where nothing is asked for. A function says
     * after which last keys.
     */
    keepData?: boolean | ((lastKey: QueryKey) => boolean);
    /** Called once for each failure. */
    onError?: (error: TError) => void;
  };

/** Data that have left the cache, as when another person signs in, are not shown any more. */
export const lastKeysData = (data: unknown, query?: { queryHash: string }) =>
  query && queryClient.getQueryCache().get(query.queryHash) === query ? data : undefined;

const dataAfter = (isKept: (lastKey: QueryKey) => boolean) => (data: unknown, query?: Query) =>
  query && isKept(query.queryKey) ? lastKeysData(data, query) : undefined;

/** Reads server data under a key of the one cache. */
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
  const query = useQuery<TFetched, TError, TData>({
    ...(keepData &&
      options.enabled !== false && {
        placeholderData: (typeof keepData === 'function' ? dataAfter(keepData) : lastKeysData) as never,
      }),
    ...(refetchOnFocus && { refetchOnMount: refetchOnFocus }),
    ...options,
    queryKey,
    queryFn: (context) => {
      if (showLoading && isInFront() && !isSilentRefetch(queryKey)) overlayDuringFetch(loadingText, context, isInFront);
      return fetch();
    },
  });
  useReportedError(query, { showToastError, toastDuration, onError });
  useRefetchOnReturn(refetchOnFocus, queryKey, options.enabled !== false, query.refetch);
  return query;
}
