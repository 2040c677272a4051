import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { canActOnOrder, ORDER_PERMISSIONS } from '@/utils/permissions';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

const { waitingForConfirm, completed, cancel, billConfirmed } = NOW_STATUS;
/** Up to this status a reservation's table and time may be changed without a special right. */
const LAST_EARLY_RESERVATION_STATUS = 3;

/** `early`: time and table while the order is new; `lateTime`: the time after that, with a special right. */
type InfoGate = 'early' | 'lateTime' | 'guests' | 'customer' | 'promotions' | 'note' | 'tables' | 'type' | 'shipping';

type Asked = Partial<Pick<OrderDetail, 'orderType' | 'status' | 'customer' | 'receipt'>>;

/** Which of the order's general facts may be changed now. */
export function editableInfo(order: Asked, permissions: readonly string[] | null): Record<InfoGate, boolean> {
  const status = order.status?.id;
  const isOpen = canActOnOrder(permissions) && !order.receipt?.id && status !== undefined;
  const isReservation = order.orderType === ORDER_TYPE.reservation;
  const isAtTable = isReservation || order.orderType === ORDER_TYPE.now;
  const isNew = status === waitingForConfirm.id;
  const isRunning = status !== completed.id && status !== cancel.id;
  const isUnpaid = isRunning && status !== billConfirmed.id;
  const gates: Record<InfoGate, boolean> = {
    early: isReservation ? status! <= LAST_EARLY_RESERVATION_STATUS : isNew,
    lateTime: isUnpaid && !!permissions?.includes(ORDER_PERMISSIONS.EDIT_BOOKING_TIME_AFTER_CONFIRMED),
    guests: isAtTable ? isUnpaid : isNew,
    customer: !order.customer?.id && isUnpaid,
    promotions: isUnpaid,
    note: isRunning,
    tables: isAtTable && isUnpaid,
    type: isNew,
    shipping: order.orderType === ORDER_TYPE.delivery && isNew,
  };
  for (const gate in gates) gates[gate as InfoGate] &&= isOpen;
  return gates;
}
