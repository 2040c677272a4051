/*
 * Derives from an order's status, its receipt and the person's permissions whether its dishes may
 * be changed. New dishes and dishes already sent to the kitchen are judged separately, each with
 * its own statuses and special right.
 */
import { NOW_STATUS, TAKEAWAY_STATUS } from '@/utils/orders/orderConstants';
import { canActOnOrder, ORDER_PERMISSIONS } from '@/utils/permissions';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

type MenuRights = {
  canAct: boolean;
  /** New dishes may be added, changed and removed. */
  menuEditable: boolean;
  /** Dishes already sent to the kitchen may be changed. */
  sentDishesEditable: boolean;
};

const confirmed = [NOW_STATUS.confirmed.id, TAKEAWAY_STATUS.processed.id, NOW_STATUS.customerArrived.id];
/**
 * Sent dishes stay changeable for two statuses longer than new ones: while the bill is requested
 * and during billing.
 */
const sent: number[] = [...confirmed, NOW_STATUS.requestingBill.id, NOW_STATUS.billing.id];

export function menuRights(
  order: Pick<OrderDetail, 'status' | 'receipt'>,
  permissions: readonly string[] | null,
): MenuRights {
  const canAct = canActOnOrder(permissions);
  const status = order.status?.id;
  if (!canAct || status === undefined) return { canAct, menuEditable: false, sentDishesEditable: false };
  const isUnpaid = !order.receipt?.id;
  const holds = (code: string) => !!permissions?.includes(code);
  // While the order waits for confirmation, the basic right is enough for new dishes; afterwards
  // an unpaid order and the special right are needed, too.
  return {
    canAct,
    menuEditable:
      status === NOW_STATUS.waitingForConfirm.id ||
      ((confirmed as number[]).includes(status) && isUnpaid && holds(ORDER_PERMISSIONS.EDIT_AFTER_CONFIRMED)),
    sentDishesEditable: sent.includes(status) && isUnpaid && holds(ORDER_PERMISSIONS.EDIT_DETAIL_AFTER_REQUEST_PROCESS),
  };
}
