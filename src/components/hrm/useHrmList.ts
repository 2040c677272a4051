import type { InfiniteData, UseInfiniteQueryResult, UseQueryResult } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { showToast } from '@/platform/toast';
import { joinQueries, type JoinableQuery } from '@/services/query/joinQueries';
import type { HrmPage } from '@/utils/hrm/hrmEnvelope';

type Whole<T> = UseQueryResult<T[], unknown>;
type Paged<T> = UseInfiniteQueryResult<InfiniteData<HrmPage<T>, number>, unknown>;

const isPaged = <T>(query: Whole<T> | Paged<T>): query is Paged<T> => 'fetchNextPage' in query;

/** The records of all pages. One that moved to the next page between two fetches comes once, empty ones don't. */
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

/** The same page isn't asked for again while it is on its way. */
const ONCE = { cancelRefetch: false };

/** Asks for pages one at a time, and not again by itself for one that failed. */
function useNextPages<T>(query: Whole<T> | Paged<T>) {
  const pages = isPaged(query) ? query : undefined;
  const isWanted = useRef(false);
  const canAsk = !!pages?.hasNextPage && !pages.isFetching && !pages.isFetchNextPageError;
  const fetchNextPage = pages?.fetchNextPage;
  // The list reports its end once, perhaps while it is being renewed.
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

/** How many records a list has; undefined while nobody can say. An old "none" whose renewal failed is no answer. */
export const knownCount = ({
  isLoading,
  isError,
  hasFailed,
  isPlaceholderData,
  records,
}: Counted): number | undefined =>
  isLoading || isError || (!records.length && (hasFailed || isPlaceholderData)) ? undefined : records.length;

/** A refresh that the person asked for: one that fails says so, and leaves what is shown. */
export async function pullToRefresh({ refresh }: Pick<ReturnType<typeof joinQueries>, 'refresh'>): Promise<void> {
  if (await refresh()) return;
  showToast({ type: 'danger', message: 'Chưa cập nhật được. Kiểm tra mạng rồi kéo xuống lần nữa.' });
}

/**
 * The records of a query, paged or not, for an `HrmList`; `needs` are the queries whose ids it waits for. A screen that
 * counts or filters reads `records`. For those that others change the query takes `refetchOnMount: 'always'`.
 */
export function useHrmList<T>(query: Whole<T> | Paged<T>, ...needs: readonly JoinableQuery[]) {
  const joined = joinQueries(...needs, query);
  const nextPages = useNextPages(query);
  const isFetchingNextPage = isPaged(query) && query.isFetchingNextPage;
  return {
    ...joined,
    /** What is there may be old. A further page that failed says so in its own place. */
    hasFailed: joined.hasFailed && !(isPaged(query) && query.isFetchNextPageError),
    /** The records are still those of the choice before. */
    isPlaceholderData: query.isPlaceholderData,
    records: recordsOf(query.data),
    updatedAt: query.dataUpdatedAt,
    isRefreshing: joined.isRefreshing && !isFetchingNextPage,
    nextPages,
    onPull: (): void => void pullToRefresh(joined),
  };
}

export type HrmListState<T> = ReturnType<typeof useHrmList<T>>;
