import { dishChange } from '@/features/orders/cancel/cancelGates';
import { isDish } from '@/features/orders/data/cancelLookUps';
import { readOrderDetail } from '@/features/orders/data/fetchOrderDetail';
import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import { cancelOrderDetail, type CancelOrderDetailRequest } from '@/services/apis/orderApi';
import { LOOK_UP_TIMEOUT } from '@/services/query/whileLoading';
import { currentSession } from '@/stores/useAuthStore';
import { isRefusal } from '@/utils/isRefusal';
import { isAtStage } from '@/utils/orders/dishStage';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { withTimeout } from '@/utils/withTimeout';

/**
 * Returns why the dish can't be cancelled any more. A changed status is a reason only once the dish has left the
 * kitchen: before that, the order may give it another status than the board does. A dish that isn't in the order may be
 * cancelled.
 */
function objectionTo(dish: CancelOrderDetailRequest, order: OrderDetail): string | undefined {
  const line = [...order.orderProducts, ...order.cancelledOrderProducts].find(isDish(dish));
  const askedStatusId = isAtStage(line?.statusId, 'ready', 'served') ? dish.current_status_id : undefined;
  return line && dishChange(order, dish.order_detail_id, askedStatusId ?? 0);
}

/**
 * Cancels a dish on the board, unless its order has been paid, or the dish finished, since the board was fetched. If no
 * answer comes, looks in the order whether the dish is cancelled.
 */
export async function sendCancellation(dish: CancelOrderDetailRequest): Promise<{ data: FnbEnvelope<unknown> }> {
  const readOrder = () => readOrderDetail(dish.order_id!);
  const { throwIfEnded } = currentSession();

  // If the order can't be read, for instance without the right to, the service's own checks decide. On a dead
  // connection this times out, and nothing is sent.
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
