import { toApiError } from '@/services/apis/apiErrors';
import { unwrapData } from '@/services/apis/httpClients';
import { getOrderDetail } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { type OrderDetail, type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderQueryKeys } from './orderQueryKeys';

/** An answer without an order is none: nothing may pass for an empty order. */
export async function readOrderDetail(id: number | string): Promise<OrderDetail> {
  const order = unwrapData<RawOrderDetail | null>(await getOrderDetail({ id }));
  if (!order?.id) throw toApiError();
  return transformOrderDetail(order);
}

/** The order as the service holds it at this moment, for the caller and for every screen that shows it. */
export async function fetchOrderDetail(orderId: number | string): Promise<OrderDetail> {
  const queryKey = orderQueryKeys.orderDetail(orderId);
  const order = await readOrderDetail(orderId);
  // Fetches that began before would bring an older state back.
  void queryClient.cancelQueries({ queryKey });
  queryClient.setQueryData(queryKey, order);
  return order;
}
