import { dishChange } from '@/features/orders/cancel/cancelGates';
import { isDish } from '@/features/orders/data/cancelLookUps';
import { readOrderDetail } from '@/features/orders/data/fetchOrderDetail';
import { findOrderDetailInCache } from '@/features/orders/data/kitchenListCache';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import { cancelOrderDetail, type CancelOrderDetailRequest } from '@/services/apis/orderApi';
import { LOOK_UP_LIMIT } from '@/services/query/whileLoading';
import { isRefusal } from '@/utils/isRefusal';
import { withinTime } from '@/utils/withinTime';

/**
 * Cancels a dish on the board, unless its order has been paid or the dish moved on since the board was renewed. Where
 * no answer comes, the order tells whether it is cancelled.
 */
export async function sendCancellation(dish: CancelOrderDetailRequest): Promise<{ data: FnbEnvelope<unknown> }> {
  const { order_detail_id: id, current_status_id: statusId = 0 } = dish;
  // The push about it takes the dish off the board, and with it the way to its order.
  const orderId = findOrderDetailInCache(id, statusId)?.group.order_id;
  const readOrder = () => readOrderDetail(orderId!);

  // Who may not read orders is left to the service's own checks. On a dead connection it ends here, with nothing sent.
  const before = await withinTime(LOOK_UP_LIMIT, () => readOrder().catch(() => undefined));
  const change = before && dishChange(before, id, statusId);
  if (change) throw new Error(change);
  try {
    return await cancelOrderDetail(dish);
  } catch (error) {
    if (isRefusal(error)) throw error;
    const after = await withinTime(LOOK_UP_LIMIT, readOrder).catch(() => {
      throw new Error('Mất kết nối, chưa rõ món đã hủy hay chưa. Xem lại bảng món khi có mạng.');
    });
    if (!after.cancelledOrderProducts.some(isDish(dish))) throw error;
    return { data: { success: true, message: 'Đã hủy món' } };
  }
}
