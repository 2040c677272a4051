import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

const { completed, cancel, requestingBill, billing, billConfirmed } = NOW_STATUS;

/** Once an order is closed or its bill was asked for, its dishes can't be moved any more. */
export const TRANSFER_BLOCKED_STATUS_IDS: readonly number[] = [
  completed.id,
  cancel.id,
  requestingBill.id,
  billing.id,
  billConfirmed.id,
];

type Asked = { orderType?: unknown; statusId?: unknown; receipt?: Partial<OrderDetail['receipt']> };

/** Whether dishes of the order may move to another table's order. */
export function canTransferOrderDetail(order: Asked | null | undefined): boolean {
  if (!order) return false;
  const type = order.orderType == null ? NaN : Number(order.orderType);
  return (
    (type === ORDER_TYPE.reservation || type === ORDER_TYPE.now) &&
    !TRANSFER_BLOCKED_STATUS_IDS.includes(Number(order.statusId)) &&
    order.receipt?.id == null
  );
}
