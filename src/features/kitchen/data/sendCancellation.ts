import { isDish } from '@/features/orders/data/cancelLookUps';
import { readOrderDetail } from '@/features/orders/data/fetchOrderDetail';
import { findOrderDetailInCache } from '@/features/orders/data/kitchenListCache';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import { cancelOrderDetail, type CancelOrderDetailRequest } from '@/services/apis/orderApi';
import { LOOK_UP_LIMIT } from '@/services/query/whileLoading';
import { isRefusal } from '@/utils/isRefusal';
import { withinTime } from '@/utils/withinTime';

/** Cancels a dish on the board. Where no answer comes, the order tells whether it is cancelled. */
export async function sendCancellation(dish: CancelOrderDetailRequest): Promise<{ data: FnbEnvelope<unknown> }> {
  // The push about it takes the dish off the board, and with it the way to its order.
  const found = findOrderDetailInCache(dish.order_detail_id, dish.current_status_id ?? '');
  try {
    return await cancelOrderDetail(dish);
  } catch (error) {
    if (isRefusal(error)) throw error;
    const order = await withinTime(LOOK_UP_LIMIT, () => readOrderDetail(found!.group.order_id!)).catch(() => {
      throw new Error('Mất kết nối, chưa rõ món đã hủy hay chưa. Xem lại bảng món khi có mạng.');
    });
    if (!order.cancelledOrderProducts.some(isDish(dish))) throw error;
    return { data: { success: true, message: 'Đã hủy món' } };
  }
}
