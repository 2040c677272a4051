import type { InfiniteData, QueryKey, UseInfiniteQueryResult, UseQueryResult } from '@tanstack/react-query';
import type { AxiosInstance, AxiosRequestConfig } from 'axios';
import type { HrmApiError } from '@/services/apis/apiErrors';
import { hrmApiClient } from '@/services/apis/httpClients';
import { queryClient } from '@/services/query/queryClient';
import { useAppInfiniteQuery } from '@/services/query/useAppInfiniteQuery';
import { useAppMutation, type AppMutationOptions } from '@/services/query/useAppMutation';
import type { Renewal } from '@/services/query/renewal';
import { lastKeysData, useAppQuery, type AppQueryOptions } from '@/services/query/useAppQuery';
import { useAuthStore } from '@/stores/useAuthStore';
import {
  hasFailedItem,
  nextHrmOffsetPageParam,
  toHrmPage,
  unwrapHrmDetail,
  unwrapHrmList,
  type EvidenceFile,
  type HrmDetailEnvelope,
  type HrmListEnvelope,
  type HrmPage,
} from '@/utils/hrm/hrmEnvelope';

/** Filters of a list. A list of values is sent as the same name repeated, a missing value not at all. */
export type HrmListParams = Readonly<
  Record<string, string | number | boolean | readonly (string | number)[] | null | undefined>
>;
export type PageParams = { offset: number; limit: number };

type ListAnswer<T> = Promise<{ data: HrmListEnvelope<T> }>;
type DetailAnswer<T> = Promise<{ data: HrmDetailEnvelope<T> }>;

type ReadSettings = Pick<AxiosRequestConfig, 'suppressReportOn403'>;
type WriteSettings = Pick<AxiosRequestConfig, 'headers' | 'redactReportBody'>;
type ServiceSettings = Pick<AxiosRequestConfig, 'redactReportBody'>;

/** The requests of one service: paths under its root, answers in their envelopes. */
export const hrmService = (root: string, client: AxiosInstance = hrmApiClient, always?: ServiceSettings) => ({
  getList: <T>(path: string, params?: HrmListParams, settings?: ReadSettings) =>
    client.get<HrmListEnvelope<T>>(`${root}${path}`, { ...always, ...settings, params }),
  getDetail: <T>(path: string, params?: HrmListParams) =>
    client.get<HrmDetailEnvelope<T>>(`${root}${path}`, { ...always, params }),
  post: <T = unknown>(path: string, body?: object, settings?: WriteSettings) =>
    client.post<HrmDetailEnvelope<T>>(`${root}${path}`, body, { ...always, ...settings }),
  put: <T = unknown>(path: string, body?: object) => client.put<HrmDetailEnvelope<T>>(`${root}${path}`, body, always),
  patch: <T = unknown>(path: string, body?: object, settings?: WriteSettings) =>
    client.patch<HrmDetailEnvelope<T>>(`${root}${path}`, body, { ...always, ...settings }),
  remove: <T = unknown>(path: string) => client.delete<HrmDetailEnvelope<T>>(`${root}${path}`, always),
});

/** For the success toast of a bulk write: the service answers 200 even when items failed. */
export const succeededWhole = ({ data }: { data: unknown }): boolean => !hasFailedItem(data);

/** Options that a screen may give to every query hook. */
export type HrmReadOptions = Renewal & {
  /** False disables the query; true never overrides the hook's own conditions. */
  enabled?: boolean;
  /** Keep showing the previous key's data until the new key has its own. */
  keepData?: boolean;
  staleTime?: number;
  refetchInterval?: number | false;
  showToastError?: boolean;
};

/** Adds a condition of the hook's own to the screen's options, for instance that an id is known. */
export const enabledIf = (isReady: unknown, options?: HrmReadOptions): HrmReadOptions => ({
  ...options,
  enabled: !!isReady && options?.enabled !== false,
});

/** With 'always', data must also be fetched when a mounted screen turns to another key or gets its id later. */
const freshness = ({ refetchOnFocus, refetchOnMount = refetchOnFocus }: Renewal) =>
  refetchOnMount === 'always' ? { staleTime: 0 } : {};

type HrmQueryOptions<TFetched, TData = TFetched> = Omit<HrmReadOptions, 'refetchInterval' | 'keepData'> &
  Pick<
    AppQueryOptions<TFetched, TData, HrmApiError>,
    'retry' | 'refetchInterval' | 'gcTime' | 'keepData' | 'initialData' | 'initialDataUpdatedAt'
  >;

/** A query of an HRM service, disabled until somebody is signed in. The screen has to show its failures. */
export function useHrmQuery<TFetched, TData = TFetched>(
  queryKey: QueryKey,
  fetch: () => Promise<TFetched>,
  options: HrmQueryOptions<TFetched, TData> = {},
): UseQueryResult<TData, HrmApiError> {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  return useAppQuery(queryKey, fetch, {
    ...freshness(options),
    ...options,
    enabled: isAuthorized && options.enabled !== false,
  });
}

/** The records of a list answer. */
export const useHrmListQuery = <T>(queryKey: QueryKey, read: () => ListAnswer<T>, options?: HrmQueryOptions<T[]>) =>
  useHrmQuery(queryKey, async () => unwrapHrmList<T>((await read()).data), options);

/** The files of the record `id`. Their links expire within minutes, so each screen that opens fetches them again. */
export const useHrmEvidenceQuery = (
  queryKey: QueryKey,
  id: string | null | undefined,
  read: (id: string) => ListAnswer<EvidenceFile>,
  options?: HrmReadOptions,
) =>
  useHrmListQuery(queryKey, () => read(id!), { refetchOnMount: 'always', keepData: false, ...enabledIf(id, options) });

/** The record of a detail answer; null when there is none. */
export const useHrmDetailQuery = <T>(
  queryKey: QueryKey,
  read: () => DetailAnswer<T>,
  options?: HrmQueryOptions<T | null>,
) => useHrmQuery(queryKey, async () => unwrapHrmDetail<T>((await read()).data), options);

/** A list read page by page. Its key begins with `listKey`, so that invalidating the list covers its pages, too. */
export function useHrmInfiniteQuery<T>(
  listKey: QueryKey,
  readPage: (page: PageParams) => ListAnswer<T>,
  limit: number,
  { enabled = true, keepData = false, showToastError, refetchOnFocus, ...options }: HrmReadOptions = {},
): UseInfiniteQueryResult<InfiniteData<HrmPage<T>, number>, HrmApiError> {
  const isAuthorized = useAuthStore((state) => state.isAuthorized);
  return useAppInfiniteQuery<HrmPage<T>, number, InfiniteData<HrmPage<T>, number>, HrmApiError>({
    queryKey: [...listKey, 'infinite', limit],
    queryFn: async ({ pageParam: offset }) => toHrmPage((await readPage({ offset, limit })).data, offset),
    initialPageParam: 0,
    getNextPageParam: (page) => nextHrmOffsetPageParam(page, limit),
    enabled: isAuthorized && enabled,
    showToastError,
    refetchOnFocus,
    options: {
      ...(keepData && enabled && { placeholderData: lastKeysData as never }),
      ...freshness({ refetchOnFocus, ...options }),
      ...options,
    },
  });
}

/**
 * A write to an HRM service. Afterwards everything under `rootKey` is invalidated, even if the write failed: it may
 * have worked, or somebody else was faster.
 */
export function useHrmMutation<TData, TVariables = void>(
  rootKey: QueryKey,
  write: (variables: TVariables) => Promise<TData>,
  options?: Omit<AppMutationOptions<TData, TVariables, unknown, HrmApiError>, 'mutationFn' | 'onSettled'>,
) {
  return useAppMutation<TData, TVariables, unknown, HrmApiError>({
    ...options,
    mutationFn: write,
    onSettled: () => queryClient.invalidateQueries({ queryKey: rootKey }),
  });
}

/** For writes whose callers report a failure: the answer may only have got lost, or the form asks a question. */
export const silentFailure = { showToastError: false };

/** For writes to one record: their variables are its id and the body. */
export const withBody =
  <Body, TData>(write: (id: string, body: Body) => Promise<TData>) =>
  ({ id, body }: { id: string; body: Body }) =>
    write(id, body);

const WHOLE_LIST_PAGE = 100;

/**
 * Reads a whole list by pages of 100, one after another. Rejects if a page fails. Stops at a page without new records:
 * a service that ignores offsets would send its first page for ever.
 */
export async function readAllHrmPages<T>(
  readPage: (page: PageParams) => ListAnswer<T>,
  {
    maxPages = Infinity,
    nextOffset = nextHrmOffsetPageParam,
  }: { maxPages?: number; nextOffset?: (page: HrmPage<T>, pageSize: number) => number | undefined } = {},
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
