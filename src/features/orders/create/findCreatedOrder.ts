import { getOrderList } from '@/services/apis/orderApi';
import type { RawOrder } from '@/utils/transform/transformOrder';
import { isCreatedBy, type SentOrder } from './createdOrder';

const PAGES = 3;

/** Asks the service for the order that a request has made, whose answer got lost. */
export async function findCreatedOrder(sent: SentOrder): Promise<RawOrder | null> {
  const { restaurant_id: restaurantId, type } = sent.request;
  for (let page = 1; page <= PAGES; page++) {
    const { data } = await getOrderList({ restaurantId, type: String(type), page });
    const found = data.data?.find((order) => isCreatedBy(sent, order));
    if (found) return found;
    if (page >= (data.pagination?.last_page ?? 1)) break;
  }
  return null;
}
