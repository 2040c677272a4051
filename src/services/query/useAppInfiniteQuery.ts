/*
 * Wraps `useInfiniteQuery` with an optional overlay, error reporting and renewal when the person
 * comes back. The library calls the wrapped `queryFn`, which may start the overlay and then hands
 * the context on to the caller's function. The query's result goes to the error hook, lends its
 * `refetch` to the return hook and is passed back unchanged.
 */
import {
  useInfiniteQuery,
  type InfiniteData,
  type QueryFunctionContext,
  type QueryKey,
  type UseInfiniteQueryOptions,
  type UseInfiniteQueryResult,
} from '@tanstack/react-query';
import { useInFront } from '@/hooks/useInFront';
import type { RequestError } from '../apis/apiErrors';
import { type Renewal, useRefetchOnReturn } from './renewal';
import { useReportedError } from './useReportedError';
import { overlayDuringFetch } from './whileLoading';

type CacheOptions<TPage, TData, TError, TPageParam> = UseInfiniteQueryOptions<
  TPage,
  TError,
  TData,
  QueryKey,
  TPageParam
>;

type AppInfiniteQueryOptions<TPage, TData, TError, TPageParam> = Partial<
  Pick<
    CacheOptions<TPage, TData, TError, TPageParam>,
    'getNextPageParam' | 'getPreviousPageParam' | 'initialPageParam' | 'enabled'
  >
> & {
  /**
   * A truthy value also serves as `refetchOnMount`, which `options` can override for the opening
   * alone. With false or nothing, the opening follows the query client's defaults.
   */
  refetchOnFocus?: Renewal['refetchOnFocus'];
  queryKey: QueryKey;
  /** Fetches the page that the context's `pageParam` names. */
  queryFn: (context: QueryFunctionContext<QueryKey, TPageParam>) => Promise<TPage>;
  showLoading?: boolean;
  loadingText?: string;
  /**
   * Has no default here: if it is left out, `useReportedError` decides.
   */
  showToastError?: boolean;
  toastDuration?: number;
  /** Further options for `useInfiniteQuery`. They override all others. */
  options?: Partial<CacheOptions<TPage, TData, TError, TPageParam>>;
};

/** Reads server data page by page. */
export function useAppInfiniteQuery<
  TPage,
  TPageParam = number,
  TData = InfiniteData<TPage, TPageParam>,
  TError = RequestError,
>({
  queryKey,
  queryFn,
  getNextPageParam = () => undefined,
  getPreviousPageParam,
  initialPageParam = 1 as TPageParam,
  enabled = true,
  showLoading = false,
  loadingText = 'Đang tải...',
  showToastError,
  toastDuration,
  refetchOnFocus,
  options,
}: AppInfiniteQueryOptions<TPage, TData, TError, TPageParam>): UseInfiniteQueryResult<TData, TError> {
  const { isInFront } = useInFront();
  const query = useInfiniteQuery<TPage, TError, TData, QueryKey, TPageParam>({
    queryKey,
    // Runs once for each page, so renewing three loaded pages calls it three times. `isInFront` is
    // asked when a fetch begins, not at rendering.
    queryFn: (context) => {
      if (showLoading && isInFront()) overlayDuringFetch(loadingText, context, isInFront);
      return queryFn(context as QueryFunctionContext<QueryKey, TPageParam>);
    },
    getNextPageParam,
    getPreviousPageParam,
    initialPageParam,
    enabled,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
    ...(refetchOnFocus && { refetchOnMount: refetchOnFocus }),
    ...options,
  });
  useReportedError(query, { showToastError, toastDuration });
  // `refetch` fetches the pages loaded so far again, one after the other.
  useRefetchOnReturn(refetchOnFocus, queryKey, enabled !== false, query.refetch);
  return query;
}
