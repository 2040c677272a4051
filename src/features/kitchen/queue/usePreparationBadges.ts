import { PROCESS_PRODUCT_CATEGORY } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct } from '../data/processProducts';

type Query = { data?: readonly GroupedProcessProduct[] };

const countLines = ({ data }: Query) => (data ?? []).reduce((count, { products }) => count + products.length, 0);

/** The queue's tabs with the number of their lines. */
export function usePreparationBadges(queries: { newQuery: Query; waitingQuery: Query; processingQuery: Query }) {
  const badges = [queries.newQuery, queries.waitingQuery, queries.processingQuery].map(countLines);
  const tabList = Object.values(PROCESS_PRODUCT_CATEGORY).map(({ id, title, statusList }, i) => ({
    types: [],
    key: id,
    badge: badges[i]!,
    label: title,
    category: title,
    statusList,
  }));
  return { badges, tabList };
}

export type PreparationTab = ReturnType<typeof usePreparationBadges>['tabList'][number];
