import type { Order } from '@/utils/transform/transformOrder';
import type { OrderListPage } from '../data/useOrderQueries';

/** The orders of all pages. An order that moved to the next page between two requests is listed only once. */
export function orderListRows(pages: readonly OrderListPage[]): Order[] {
  const rows = new Map<unknown, Order>();
  for (const order of pages.flatMap(({ orders }) => orders)) if (!rows.has(order.id)) rows.set(order.id, order);
  return [...rows.values()];
}
