import { toApiError } from '@/services/apis/apiErrors';
import { unwrapData } from '@/services/apis/httpClients';
import { getOrderDetail } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { type OrderDetail, type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderQueryKeys } from './orderQueryKeys';

/** Rejects if the answer contains no order: it must not look like an empty order. */
export async function readOrderDetail(id: number | string): Promise<OrderDetail> {
  const order = unwrapData<RawOrderDetail | null>(await getOrderDetail({ id }));
  if (!order?.id) throw toApiError();
  return transformOrderDetail(order);
}

/** Fetches the order and puts it into the cache, so that every screen shows it as it is now. */
export async function fetchOrderDetail(orderId: number | string): Promise<OrderDetail> {
  const queryKey = orderQueryKeys.orderDetail(orderId);
  const order = await readOrderDetail(orderId);
  // A fetch still in progress could overwrite this order with an older state.
  void queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, order);
  return order;
}
