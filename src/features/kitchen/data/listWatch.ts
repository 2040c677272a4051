import type { Query } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { queryClient } from '@/services/query/queryClient';
import { refetchSilently } from '@/services/query/silentRefetch';
import { unreadOrders } from './processProducts';

const RETRY_AFTER = 10_000;
/**
 * A list is fetched again after this many milliseconds. Pushes can get lost, and some changes send none: a cancelled or
 * moved order, a dish changed by the waiter. Until then the kitchen may cook what nobody wants.
 */
const REFETCH_AFTER = 20_000;

export type QueueState = {
  /** A list couldn't be fetched, so dishes may be missing. */
  isOutdated: boolean;
  /** The codes of orders that can't be read. */
  unread: readonly string[];
};

const queryKey = orderQueryKeys.all('processProductList');

/** Keeps fetching the lists that the board shows, and reports their state. Returns a function that stops this. */
export function watchQueue(show: (state: QueueState) => void): () => void {
  const timers = new Map<Query, ReturnType<typeof setTimeout>>();
  const failed = new Set<Query>();
  const shownLists = () => queryClient.getQueryCache().findAll({ queryKey, type: 'active' });

  function renewAfter(query: Query, delay: number): void {
    clearTimeout(timers.get(query));
    const renew = () => {
      if (query.isActive() && query.state.fetchStatus === 'idle') void refetchSilently(queryClient, query.queryKey);
      else renewAfter(query, delay);
    };
    timers.set(query, setTimeout(renew, delay));
  }

  const tell = () => {
    const lists = shownLists();
    show({
      isOutdated: lists.some((query) => failed.has(query)),
      unread: [...new Set(lists.flatMap(({ state }) => unreadOrders(state.data)))],
    });
  };

  function follow(query: Query): void {
    const hasFailed = query.state.status === 'error';
    if (hasFailed) failed.add(query);
    else failed.delete(query);
    renewAfter(query, hasFailed ? RETRY_AFTER : REFETCH_AFTER);
  }

  shownLists().forEach(follow);
  tell();
  const unsubscribe = queryClient.getQueryCache().subscribe((event) => {
    if (event.type !== 'updated' || event.query.queryKey[0] !== queryKey[0]) return;
    // Ignore what this device itself writes into the cache: the list isn't any newer after that.
    const isEnd = event.action.type === 'error' || (event.action.type === 'success' && !event.action.manual);
    if (!isEnd) return;
    follow(event.query);
    tell();
  });
  return () => {
    unsubscribe();
    timers.forEach(clearTimeout);
  };
}
