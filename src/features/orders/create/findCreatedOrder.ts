/*
 * Pages through the order list for the request's restaurant and type, lets `mayBeCreatedBy` narrow
 * each page, then loads the details of the remaining orders one after another until `isCreatedBy`
 * accepts one.
 */
import { unwrapData } from '@/services/apis/httpClients';
import { getOrderDetail, getOrderList } from '@/services/apis/orderApi';
import type { RawOrderDetail } from '@/utils/transform/transformOrderDetail';
import { isCreatedBy, mayBeCreatedBy, type SentOrder } from './createdOrder';

const PAGES = 3;

/** Finds the order that an unanswered request has created, or null. Looks through 3 pages. */
export async function findCreatedOrder(sent: SentOrder): Promise<RawOrderDetail | null> {
  const { restaurant_id: restaurantId, type } = sent.request;
  for (let page = 1; page <= PAGES; page++) {
    const { data } = await getOrderList({ restaurantId, type: String(type), page });
    for (const { id } of data.data?.filter((order) => mayBeCreatedBy(sent, order)) ?? []) {
      const order = unwrapData<RawOrderDetail>(await getOrderDetail({ id: id! }));
      if (isCreatedBy(sent, order)) return order;
    }
    // Without pagination data the last page counts as 1, so the search ends here.
    if (page >= (data.pagination?.last_page ?? 1)) break;
  }
  return null;
}
