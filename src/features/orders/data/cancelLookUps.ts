import { queryClient } from '@/services/query/queryClient';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from './fetchOrderDetail';
import { renewOrderLists } from './orderInvalidation';
import { orderQueryKeys } from './orderQueryKeys';

// What has become of a cancellation whose answer was lost. Screens get to see the order as the service holds it.

type Id = number | string;

/** The order, if it is cancelled. */
export async function findCancelledOrder({ order_id }: { order_id: Id }): Promise<OrderDetail | undefined> {
  const order = await fetchOrderDetail(order_id);
  renewOrderLists(queryClient, order_id);
  return order.statusId === NOW_STATUS.cancel.id ? order : undefined;
}

/** The dish, if it is cancelled. Its order is the one that a screen has shown it in. */
export async function findCancelledDish({ order_detail_id }: { order_detail_id: Id }) {
  const isIt = ({ id }: { id: Id }) => String(id) === String(order_detail_id);
  const shown = queryClient
    .getQueriesData<OrderDetail>({ queryKey: orderQueryKeys.all('orderDetail') })
    .map(([, order]) => order)
    .find((order) => [order?.orderProducts, order?.cancelledOrderProducts].some((lines) => lines?.some(isIt)));
  if (!shown) throw new Error('No order is known to hold this dish');
  const order = await fetchOrderDetail(shown.id);
  return order.cancelledOrderProducts.find(isIt);
}
