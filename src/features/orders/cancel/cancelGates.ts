import { toMoneyNumber } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { isAtStage } from '@/utils/orders/dishStage';
import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import { orderDetailCancelRule } from '../lines/lineCancelRule';
import { paymentsOfKind, recordedTransferAmount, recordedTransfers } from '../payment/paymentRules';

type SentId = number | string | null;
type Money = Pick<OrderPayment, 'received_amount' | 'total_amount' | 'verification_status' | 'verified_amount'>;

/** The fields of an order that these checks need. */
export type CancellableOrder = {
  orderType?: SentId;
  status?: { id?: SentId } | null;
  statusId?: SentId;
  receipt?: { id?: SentId } | null;
  customer?: { id?: SentId } | null;
  orderProducts?: { statusId?: SentId }[] | null;
  tables?: { name?: string | null }[] | null;
  deposits?: (Money & { id?: number })[] | null;
  payments?: OrderPayment[] | null;
  applied_promotions?: unknown[] | null;
  voucher_issue?: { id?: SentId } | null;
};

type Closed = 'ORDER_CLOSED' | 'ORDER_MONEY_LOCKED';

export type CancelOrderGate = { canCancel: boolean; blockedReason: 'NO_PERMISSION' | Closed | null };
export type RemoveCustomerGate = {
  canRemove: boolean;
  blockedReason: 'NO_CUSTOMER' | 'NO_PERMISSION' | Closed | null;
};

/** The consequences of cancelling an order. */
export type CancelOrderWarnings = {
  sentToKitchenCount: number;
  /** Tables that become free; one without a name is counted but not named. */
  tableCount: number;
  tableNames: string[];
  depositAmount: number;
  /** What guests have already transferred for a bill that isn't paid yet. */
  transferAmount: number;
  promotionCount: number;
};

const holds = (permissions: unknown, code: string) => Array.isArray(permissions) && permissions.includes(code);

/** Completed and cancelled orders, and those with a receipt, stay as they are. */
function closedReason({ status, statusId, receipt }: CancellableOrder): Closed | null {
  const id = Number(status?.id ?? statusId);
  if (id === NOW_STATUS.completed.id || id === NOW_STATUS.cancel.id) return 'ORDER_CLOSED';
  return receipt?.id ? 'ORDER_MONEY_LOCKED' : null;
}

/** Whether this person may cancel the order now. */
export function getCancelOrderGate(order: CancellableOrder | null | undefined, permissions: unknown): CancelOrderGate {
  if (!order) return { canCancel: false, blockedReason: null };
  const blockedReason = holds(permissions, ORDER_PERMISSIONS.CANCEL_ORDER) ? closedReason(order) : 'NO_PERMISSION';
  return { canCancel: blockedReason === null, blockedReason };
}

/** Whether this person may remove the customer from the order now. */
export function getRemoveCustomerGate(
  order: CancellableOrder | null | undefined,
  permissions: unknown,
): RemoveCustomerGate {
  if (!order) return { canRemove: false, blockedReason: null };
  if (!order.customer?.id) return { canRemove: false, blockedReason: 'NO_CUSTOMER' };
  const blockedReason = holds(permissions, ORDER_PERMISSIONS.REMOVE_ORDER_CUSTOMER)
    ? closedReason(order)
    : 'NO_PERMISSION';
  return { canRemove: blockedReason === null, blockedReason };
}

/** What a manager has found on the bank account; before that check, and for cash, the recorded amount. */
function arrivedAmount(payment: Money): number {
  const { verification_status: status, verified_amount: verified } = payment;
  if (status === 3) return 0;
  return status === 2 && (verified ?? null) !== null ? toMoneyNumber(verified) : recordedTransferAmount(payment);
}
const sumOf = (payments: readonly Money[]) => payments.reduce((sum, payment) => sum + arrivedAmount(payment), 0);
const entries = <T>(value: T[] | null | undefined): T[] => (Array.isArray(value) ? value.filter(Boolean) : []);

export function getCancelOrderWarnings(order?: CancellableOrder | null): CancelOrderWarnings {
  const type = Number(order?.orderType ?? NaN);
  const tables = type === ORDER_TYPE.now || type === ORDER_TYPE.reservation ? entries(order?.tables) : [];
  const promotions = entries(order?.applied_promotions).length;
  const payments = entries(order?.payments);
  const paidDeposits = paymentsOfKind('deposit', payments);
  return {
    sentToKitchenCount: entries(order?.orderProducts).filter(({ statusId }) =>
      isAtStage(Number(statusId), 'queued', 'inKitchen', 'ready', 'served'),
    ).length,
    tableCount: tables.length,
    tableNames: tables.map(({ name }) => String(name ?? '')).filter(Boolean),
    // The result of a verification may be missing in the deposits: it is taken from the payments.
    depositAmount: sumOf(entries(order?.deposits).map((each) => paidDeposits.find(({ id }) => id === each.id) ?? each)),
    transferAmount: sumOf(recordedTransfers(payments)),
    // The voucher was issued by these promotions, so it isn't counted beside them.
    promotionCount: promotions || (order?.voucher_issue?.id ? 1 : 0),
  };
}

/** Returns a message if others have changed the order since the consequences of a cancellation were shown. */
export function orderChange(shown: CancellableOrder | undefined, now: CancellableOrder): string | undefined {
  if (Number(now.status?.id ?? now.statusId) === NOW_STATUS.cancel.id) return 'Đơn đã được huỷ trước đó';
  const closed = closedReason(now);
  if (closed) return `Đơn vừa được ${closed === 'ORDER_CLOSED' ? 'hoàn thành' : 'thanh toán'} nên không huỷ được`;
  const isAsShown = JSON.stringify(getCancelOrderWarnings(shown)) === JSON.stringify(getCancelOrderWarnings(now));
  return isAsShown ? undefined : 'Đơn vừa thay đổi nên chưa bị huỷ. Xem lại rồi bấm lần nữa.';
}

type DishLine = { id: number | string; statusId?: number };
type OrderWithDish = Pick<CancellableOrder, 'receipt' | 'statusId'> & {
  orderProducts: DishLine[];
  cancelledOrderProducts: DishLine[];
};

/** Returns a message if others have changed the dish since the person was asked for a reason. */
export function dishChange(order: OrderWithDish, dishId: number | string, askedStatusId: number): string | undefined {
  const isIt = ({ id }: DishLine) => String(id) === String(dishId);
  if (order.cancelledOrderProducts.some(isIt)) return 'Món đã được huỷ trước đó';
  const line = order.orderProducts.find(isIt);
  if (!line) return 'Món không còn trong đơn này nên chưa bị huỷ';
  // Until an order is confirmed, its dishes may be cancelled even if it is paid.
  const isOpen = Number(order.statusId) === NOW_STATUS.waitingForConfirm.id;
  if (order.receipt?.id && !isOpen) return 'Đơn vừa được thanh toán nên món chưa bị huỷ';
  if (!askedStatusId || line.statusId === askedStatusId) return undefined;
  return `Món vừa chuyển sang "${orderDetailCancelRule(line.statusId, null).statusName}" nên chưa bị huỷ`;
}

/** True while the order's status has its own "Huỷ" step. */
export function isEarlyCancelStage(orderType: unknown, statusId: unknown): boolean {
  const status = Number(statusId);
  if (status === NOW_STATUS.waitingForConfirm.id) return true;
  // For takeaway and delivery orders, status 2 means that the kitchen is already cooking.
  const type = Number(orderType);
  return status === NOW_STATUS.confirmed.id && (type === ORDER_TYPE.reservation || type === ORDER_TYPE.now);
}
