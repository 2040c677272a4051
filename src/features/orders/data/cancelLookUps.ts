import { queryClient } from '@/services/query/queryClient';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from './fetchOrderDetail';
import { invalidateOrderLists } from './orderInvalidation';

// These look up whether a cancellation has arrived although its answer was lost. They also put the order into the
// cache, so that screens show it as it is now.

type Id = number | string;

/** The order, if it is cancelled. */
export async function findCancelledOrder({ order_id }: { order_id: Id }): Promise<OrderDetail | undefined> {
  const order = await fetchOrderDetail(order_id);
  invalidateOrderLists(queryClient, order_id);
  return order.statusId === NOW_STATUS.cancel.id ? order : undefined;
}

type Dish = { order_detail_id: Id; order_id?: Id };

export const isDish =
  ({ order_detail_id }: Dish) =>
  ({ id }: { id: Id }) =>
    String(id) === String(order_detail_id);

/** Fetches the order that contained the dish when it was pressed, if that order is known. */
export const fetchOrderOfDish = async ({ order_id }: Dish): Promise<OrderDetail | undefined> =>
  order_id ? fetchOrderDetail(order_id) : undefined;

/** The dish, if it is cancelled. */
export async function findCancelledDish(dish: Dish) {
  const order = await fetchOrderOfDish(dish);
  if (!order) throw new Error('No order is known to hold this dish');
  return order.cancelledOrderProducts.find(isDish(dish));
}
