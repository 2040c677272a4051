import type { InfiniteData, UseInfiniteQueryResult, UseQueryResult } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { showToast } from '@/platform/toast';
import { joinQueries, type JoinableQuery } from '@/services/query/joinQueries';
import type { HrmPage } from '@/utils/hrm/hrmEnvelope';

type Whole<T> = UseQueryResult<T[], unknown>;
type Paged<T> = UseInfiniteQueryResult<InfiniteData<HrmPage<T>, number>, unknown>;

const isPaged = <T>(query: Whole<T> | Paged<T>): query is Paged<T> => 'fetchNextPage' in query;

/** The records of all pages, without empty ones. One that moved to the next page between two fetches is listed once. */
function recordsOf<T>(data: T[] | InfiniteData<HrmPage<T>, number> | undefined): T[] {
  const records = Array.isArray(data) ? data : (data?.pages.flatMap(({ items }) => items) ?? []);
  const seen = new Set<unknown>();
  return records.filter((record) => {
    if (!record || typeof record !== 'object') return false;
    const id = 'id' in record ? record.id : record;
    if (seen.has(id)) return false;
    seen.add(id);
    return true;
  });
}

/** Doesn't fetch a page again while it is being fetched. */
const ONCE = { cancelRefetch: false };

/** Fetches further pages one at a time. One that failed waits for `onRetry` or a refresh. */
function useNextPages<T>(query: Whole<T> | Paged<T>) {
  const pages = isPaged(query) ? query : undefined;
  const isWanted = useRef(false);
  const canAsk = !!pages?.hasNextPage && !pages.isFetching && !pages.isFetchNextPageError;
  const fetchNextPage = pages?.fetchNextPage;
  // The list reports its end only once, perhaps during a refetch. The next page is then fetched afterwards.
  useEffect(() => {
    if (!canAsk || !isWanted.current) return;
    isWanted.current = false;
    void fetchNextPage?.(ONCE);
  }, [canAsk, fetchNextPage]);
  return {
    hasMore: !!pages?.hasNextPage,
    isComing: !!pages?.isFetchingNextPage,
    hasFailed: !!pages?.isFetchNextPageError && !pages.isFetchingNextPage,
    onLoadMore: () => {
      if (canAsk) void fetchNextPage?.(ONCE);
      else isWanted.current = true;
    },
    onRetry: () => void fetchNextPage?.(ONCE),
  };
}

type Counted = Record<'isLoading' | 'isError' | 'hasFailed', boolean> & {
  isPlaceholderData?: boolean;
  records: readonly unknown[];
};

/** How many records a list has; undefined if that is unknown, as for an empty list whose refresh has failed. */
export const knownCount = ({
  isLoading,
  isError,
  hasFailed,
  isPlaceholderData,
  records,
}: Counted): number | undefined =>
  isLoading || isError || (!records.length && (hasFailed || isPlaceholderData)) ? undefined : records.length;

/** For a refresh that the person asked for. If it fails, shows a toast and leaves the data as it is. */
export async function pullToRefresh({ refresh }: Pick<ReturnType<typeof joinQueries>, 'refresh'>): Promise<void> {
  if (await refresh()) return;
  showToast({ type: 'danger', message: 'Chưa cập nhật được. Kiểm tra mạng rồi kéo xuống lần nữa.' });
}

/**
 * The `list` of an `HrmList`, from a query with or without pages. `needs` are the queries whose ids it waits for. To
 * count or filter, a screen reads `records`. If others change the records, give the query `refetchOnMount: 'always'`.
 */
export function useHrmList<T>(query: Whole<T> | Paged<T>, ...needs: readonly JoinableQuery[]) {
  const joined = joinQueries(...needs, query);
  const nextPages = useNextPages(query);
  const isFetchingNextPage = isPaged(query) && query.isFetchingNextPage;
  return {
    ...joined,
    /** The records shown may be old. A further page that failed isn't meant: the list says so at its end. */
    hasFailed: joined.hasFailed && !(isPaged(query) && query.isFetchNextPageError),
    /** The records still belong to the previous choice. */
    isPlaceholderData: query.isPlaceholderData,
    records: recordsOf(query.data),
    updatedAt: query.dataUpdatedAt,
    isRefreshing: joined.isRefreshing && !isFetchingNextPage,
    nextPages,
    onPull: (): void => void pullToRefresh(joined),
  };
}

export type HrmListState<T> = ReturnType<typeof useHrmList<T>>;
