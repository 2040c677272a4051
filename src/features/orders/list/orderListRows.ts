import type { Order } from '@/utils/transform/transformOrder';
import type { OrderListPage } from '../data/useOrderQueries';

/** The orders of all pages. One that has slipped to the next page meanwhile stands there once. */
export function orderListRows(pages: readonly OrderListPage[]): Order[] {
  const rows = new Map<unknown, Order>();
  for (const order of pages.flatMap(({ orders }) => orders)) if (!rows.has(order.id)) rows.set(order.id, order);
  return [...rows.values()];
}
