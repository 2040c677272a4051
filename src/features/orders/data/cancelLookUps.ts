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

type Dish = { order_detail_id: Id };

export const isDish =
  ({ order_detail_id }: Dish) =>
  ({ id }: { id: Id }) =>
    String(id) === String(order_detail_id);

/** The dish's order as the service holds it now; nothing when no screen has shown the dish in one. */
export async function fetchOrderOfDish(dish: Dish): Promise<OrderDetail | undefined> {
  const shown = queryClient
    .getQueriesData<OrderDetail>({ queryKey: orderQueryKeys.all('orderDetail') })
    .map(([, order]) => order)
    .find((order) => [order?.orderProducts, order?.cancelledOrderProducts].some((lines) => lines?.some(isDish(dish))));
  return shown && fetchOrderDetail(shown.id);
}

/** The dish, if it is cancelled. */
export async function findCancelledDish(dish: Dish) {
  const order = await fetchOrderOfDish(dish);
  if (!order) throw new Error('No order is known to hold this dish');
  return order.cancelledOrderProducts.find(isDish(dish));
}
