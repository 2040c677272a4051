import type { InfiniteData, QueryKey, UseInfiniteQueryResult, UseQueryResult } from '@tanstack/react-query';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { useAppInfiniteQuery } from '@/services/query/useAppInfiniteQuery';
import { useAppQuery, type AppQueryOptions } from '@/services/query/useAppQuery';
import { useAuthStore } from '@/stores/useAuthStore';
import {
  hasFailedItem,
  nextHrmOffsetPageParam,
  toHrmPage,
  unwrapHrmDetail,
  unwrapHrmList,
  type HrmDetailEnvelope,
  type HrmListEnvelope,
  type HrmPage,
} from '@/utils/hrm/hrmEnvelope';

/** Filters of a list: a list of values goes out as the same name repeated, a missing value not at all. */
export type HrmListParams = Readonly<
  Record<string, string | number | boolean | readonly (string | number)[] | null | undefined>
>;
export type PageParams = { offset: number; limit: number };

/** The response of an HRM request; its body is an envelope. */
type ListAnswer<T> = Promise<{ data: HrmListEnvelope<T> }>;
type DetailAnswer<T> = Promise<{ data: HrmDetailEnvelope<T> }>;

/** For the success toast of a bulk write: the service answers 200 even when items failed. */
export const succeededWhole = ({ data }: { data: unknown }): boolean => !hasFailedItem(data);

export type HrmQueryOptions<TFetched, TData = TFetched> = Omit<
  AppQueryOptions<TFetched, TData, HrmApiError>,
  'enabled'
> & { enabled?: boolean };

/** A query of an HRM service: it waits until somebody is signed in. Its failures are the screen's to show. */
export function useHrmQuery<TFetched, TData = TFetched>(
  queryKey: QueryKey,
  fetch: () => Promise<TFetched>,
  { enabled = true, ...options }: HrmQueryOptions<TFetched, TData> = {},
): UseQueryResult<TData, HrmApiError> {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  return useAppQuery(queryKey, fetch, { ...options, enabled: isAuthorized && enabled });
}

/** The records of a list answer. */
export const useHrmListQuery = <T>(queryKey: QueryKey, read: () => ListAnswer<T>, options?: HrmQueryOptions<T[]>) =>
  useHrmQuery(queryKey, async () => unwrapHrmList<T>((await read()).data), options);

/** The record of a detail answer; null when there is none. */
export const useHrmDetailQuery = <T>(
  queryKey: QueryKey,
  read: () => DetailAnswer<T>,
  options?: HrmQueryOptions<T | null>,
) => useHrmQuery(queryKey, async () => unwrapHrmDetail<T>((await read()).data), options);

/** A list read page by page, beside the plain list and under the same prefix. */
export function useHrmInfiniteQuery<T>(
  listKey: QueryKey,
  readPage: (page: PageParams) => ListAnswer<T>,
  { limit, enabled = true }: { limit: number; enabled?: boolean },
): UseInfiniteQueryResult<InfiniteData<HrmPage<T>, number>, HrmApiError> {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  return useAppInfiniteQuery<HrmPage<T>, number, InfiniteData<HrmPage<T>, number>, HrmApiError>({
    queryKey: [...listKey, 'infinite', limit],
    queryFn: async ({ pageParam: offset }) => toHrmPage((await readPage({ offset, limit })).data, offset),
    initialPageParam: 0,
    getNextPageParam: (page) => nextHrmOffsetPageParam(page, limit),
    enabled: isAuthorized && enabled,
  });
}

const WHOLE_LIST_PAGE = 100;

/**
 * A whole list, read by pages of 100 one after another. A failed page fails it. A page that brings nothing new ends it:
 * a service that doesn't know offsets would send its first page for ever.
 */
export async function readAllHrmPages<T>(
  readPage: (page: PageParams) => ListAnswer<T>,
  {
    maxPages = Infinity,
    nextOffset = nextHrmOffsetPageParam,
  }: { maxPages?: number; nextOffset?: typeof nextHrmOffsetPageParam } = {},
): Promise<T[]> {
  const items = new Map<string, T>();
  let offset: number | undefined = 0;
  for (let pages = 0; offset !== undefined && pages < maxPages; pages++) {
    const answer = await readPage({ offset, limit: WHOLE_LIST_PAGE });
    const page: HrmPage<T> = toHrmPage(answer.data, offset);
    const known = items.size;
    for (const item of page.items) items.set(JSON.stringify(item), item);
    offset = items.size > known ? nextOffset(page, WHOLE_LIST_PAGE) : undefined;
  }
  return [...items.values()];
}
