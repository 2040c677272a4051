import { dishChange } from '@/features/orders/cancel/cancelGates';
import { isDish } from '@/features/orders/data/cancelLookUps';
import { readOrderDetail } from '@/features/orders/data/fetchOrderDetail';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import { cancelOrderDetail, type CancelOrderDetailRequest } from '@/services/apis/orderApi';
import { LOOK_UP_TIMEOUT } from '@/services/query/whileLoading';
import { currentSession } from '@/stores/useAuthStore';
import { isRefusal } from '@/utils/isRefusal';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { withTimeout } from '@/utils/withTimeout';

const { processed, served } = PROCESS_PRODUCT_STATUS;
const leftKitchen: readonly unknown[] = [processed.id, served.id];

/** What speaks against it. Steps within the kitchen may be called otherwise in an order, and not every dish stands there. */
function objectionTo(dish: CancelOrderDetailRequest, order: OrderDetail): string | undefined {
  const line = [...order.orderProducts, ...order.cancelledOrderProducts].find(isDish(dish));
  const askedStatusId = leftKitchen.includes(line?.statusId) ? dish.current_status_id : undefined;
  return line && dishChange(order, dish.order_detail_id, askedStatusId ?? 0);
}

/**
 * Cancels a dish on the board, unless its order has been paid or the dish finished since the board was renewed. Where
 * no answer comes, the order tells whether it is cancelled.
 */
export async function sendCancellation(dish: CancelOrderDetailRequest): Promise<{ data: FnbEnvelope<unknown> }> {
  const readOrder = () => readOrderDetail(dish.order_id!);
  const { throwIfEnded } = currentSession();

  // Who may not read orders is left to the service's own checks. On a dead connection it ends here, with nothing sent.
  const before = await withTimeout(LOOK_UP_TIMEOUT, () => readOrder().catch(() => undefined));
  const objection = before && objectionTo(dish, before);
  if (objection) throw new Error(objection);
  throwIfEnded();
  try {
    return await cancelOrderDetail(dish);
  } catch (error) {
    if (isRefusal(error)) throw error;
    throwIfEnded();
    const after = await withTimeout(LOOK_UP_TIMEOUT, readOrder).catch(() => {
      throw new Error('Mất kết nối, chưa rõ món đã hủy hay chưa. Xem lại bảng món khi có mạng.');
    });
    if (!after.cancelledOrderProducts.some(isDish(dish))) throw error;
    return { data: { success: true, message: 'Đã hủy món' } };
  }
}
