import { useMemo } from 'react';
import { PROCESS_PRODUCT_CATEGORY } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct } from '../data/processProducts';

type Query = { data?: readonly GroupedProcessProduct[] };

const countLines = ({ data }: Query) => (data ?? []).reduce((count, { products }) => count + products.length, 0);

const tabsWith = (badges: readonly number[]) =>
  Object.values(PROCESS_PRODUCT_CATEGORY).map(({ id, title, statusList }, i) => ({
    types: [],
    key: id,
    badge: badges[i]!,
    label: title,
    category: title,
    statusList,
  }));

/** The queue's tabs with their numbers of lines. Returns the same tabs until a number changes. */
export function usePreparationBadges(queries: { newQuery: Query; waitingQuery: Query; processingQuery: Query }) {
  const booked = countLines(queries.newQuery);
  const waiting = countLines(queries.waitingQuery);
  const processing = countLines(queries.processingQuery);
  return useMemo(() => {
    const badges = [booked, waiting, processing];
    return { badges, tabList: tabsWith(badges) };
  }, [booked, waiting, processing]);
}

export type PreparationTab = ReturnType<typeof tabsWith>[number];
