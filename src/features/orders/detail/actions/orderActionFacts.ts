/*
 * Turns an order and a person's permissions into one flat set of flags, from which the rows and
 * steps of the action bar are worked out. Rights are combined here with the order's state and the
 * restaurant's settings, partly through the rules for payment, cancelling and moving dishes.
 * Nothing is kept between calls, so the flags describe just the order passed in.
 */
import { isAtStage } from '@/utils/orders/dishStage';
import { NOW_STATUS, ORDER_TYPE, TAKEAWAY_STATUS } from '@/utils/orders/orderConstants';
import { canActOnOrder, ORDER_PERMISSIONS } from '@/utils/permissions';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { getCancelOrderGate, isEarlyCancelStage } from '../../cancel/cancelGates';
import { canReceiveOrderPayment, canRecordTransfer } from '../../payment/paymentRules';
import { canViewTemporaryBill } from './canViewTemporaryBill';
import { statusMappingOf } from './orderStatusMappings';
import { canTransferOrderDetail } from '../../move/moveGate';

/** Only needed here, so not part of `ORDER_PERMISSIONS`. */
const DEPOSIT_PERMISSION = 'staff.order.common.order_collect_and_confirm_deposit';

/**
 * Taken from the return value, so a flag added below reaches the rows and steps without a second
 * declaration.
 */
export type OrderActionFacts = ReturnType<typeof orderActionFacts>;

/** What the order's state and the person's rights allow. The rows of the action bar and their steps depend on this. */
export function orderActionFacts(order: OrderDetail, permissions: readonly string[] | null) {
  // Null permissions grant nothing here.
  const holds = (code: string) => !!permissions?.includes(code);
  const configuration = order.restaurant?.configuration;
  // Falls back to the plain id if the status object is missing. `entry` below has no such
  // fallback: it stays null then, and the bar is reduced to the bill and money rows.
  const statusId = order.status?.id ?? order.statusId;
  // An order with an unknown type counts as being at a table, in line with the fallback in
  // `statusMappingOf`.
  const isAtTable = order.orderType !== ORDER_TYPE.takeaway && order.orderType !== ORDER_TYPE.delivery;
  const entry = order.status ? statusMappingOf(order.orderType, order.status.id) : null;
  const isPaid = !!order.receipt?.id;
  const canAct = canActOnOrder(permissions);
  const { canCancel } = getCancelOrderGate(order, permissions);
  const collects = configuration?.enable_staff_collect_money;
  // Status 7 for tables and 2 for the rest. Deliveries are compared with the takeaway id too, so
  // both lists must give their processing status the same id.
  const servingStatus = isAtTable ? NOW_STATUS.customerArrived.id : TAKEAWAY_STATUS.processing.id;
  return {
    order,
    entry,
    isAtTable,
    isPaid,
    canAct,
    canCancel,
    /** Early orders have the status's own "Huỷ" instead, for people who may act on orders. */
    showsCancelRow: canCancel && !(canAct && isEarlyCancelStage(order.orderType, statusId)),
    canCollect:
      (collects === 1 || collects === true) &&
      holds(ORDER_PERMISSIONS.COLLECT_MONEY_STAFF) &&
      canReceiveOrderPayment(order),
    canRecordTransfer: canRecordTransfer(order, permissions),
    canViewBill: canViewTemporaryBill({
      orderType: order.orderType,
      statusId,
      receipt: order.receipt,
      restaurantConfig: configuration,
      permissions,
    }),
    canReturn: holds(ORDER_PERMISSIONS.RETURN_PRODUCTS_WHILE_BILLING),
    canTakeDeposit: holds(DEPOSIT_PERMISSION),
    canMoveDishes: canTransferOrderDetail(order) && holds(ORDER_PERMISSIONS.TRANSFER_ORDER_DETAIL),
    printsBills: configuration?.enable_auto_print_bill === 1,
    showsReceipt: configuration?.enable_auto_print_receipt === 1 && isPaid,
    /** Any truthy value counts here, also the text "1". */
    guestsPayFirst: !!configuration?.prepaid_mode_enabled,
    needsBillPhoto:
      Number(configuration?.require_receipt_picture_when_complete_order_for_delivery_and_take_away_service) === 1,
    hasNewDishes: order.orderProducts.some(({ statusId }) => isAtStage(statusId, 'unsent')),
    isServing: entry?.current.id === servingStatus,
    hasUnfinishedDishes: order.orderProducts.some(({ statusId }) =>
      isAtStage(statusId, 'unsent', 'queued', 'inKitchen'),
    ),
  };
}
