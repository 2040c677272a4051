import type { Query } from '@tanstack/react-query';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { queryClient } from '@/services/query/queryClient';
import { refetchSilently } from '@/services/query/silentRefetch';
import { unreadOrders } from './processProducts';

const RETRY_AFTER = 10_000;
/**
 * Pushes can get lost, and some changes have none: an order that is cancelled or moved, a dish that the waiter changes.
 * So long the kitchen may cook what nobody wants.
 */
const RENEWED_AFTER = 20_000;

export type QueueState = {
  /** A list couldn't be renewed, and dishes may be missing. */
  isOutdated: boolean;
  /** Orders that can't be read, by their codes. */
  unread: readonly string[];
};

const queryKey = orderQueryKeys.all('processProductList');

/** Keeps the lists that the board shows true to the service, and tells how far they are. Answers how to stop. */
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
    renewAfter(query, hasFailed ? RETRY_AFTER : RENEWED_AFTER);
  }

  shownLists().forEach(follow);
  tell();
  const unsubscribe = queryClient.getQueryCache().subscribe((event) => {
    if (event.type !== 'updated' || event.query.queryKey[0] !== queryKey[0]) return;
    // What the device itself writes into a list makes it no truer.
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
