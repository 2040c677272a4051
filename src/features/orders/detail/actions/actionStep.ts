/*
 * Decides what a press on an action of the order's status leads to, and returns it as plain data
 * without showing or sending anything itself. The checks in actionStep run in order and the first
 * match wins, with a confirming question as the general case. Steps can nest: a question holds the
 * step that follows its confirmation.
 */
import { DELIVERY_STATUS, NOW_STATUS, ORDER_TYPE, TAKEAWAY_STATUS } from '@/utils/orders/orderConstants';
import type { OrderActionFacts } from './orderActionFacts';

export type OrderRoute =
  | 'charge'
  | 'updateReturned'
  | 'confirmPayment'
  | 'complete'
  | 'deposit'
  | 'collectMoney'
  | 'moveDishes'
  | 'temporaryBill'
  | 'receipt'
  | 'cancelOrder';

/** What a press in the bar leads to. */
export type OrderStep =
  | { kind: 'notice'; message: string; button: string }
  | { kind: 'question'; title: string; message?: string; button: string; then: OrderStep }
  | { kind: 'route'; to: OrderRoute }
  | { kind: 'request'; request: 'sendToKitchen' | 'confirmInfo' }
  | { kind: 'request'; request: 'status'; statusId: number };

const notice = (message: string, button = 'Đồng ý'): OrderStep => ({ kind: 'notice', message, button });
const moveOn = (statusId: number): OrderStep => ({ kind: 'request', request: 'status', statusId });

const NOT_PAID = 'Không thể kết thúc khi đơn hàng chưa được thanh toán';

const { completed, customerArrived, requestingBill, billing, billConfirmed } = NOW_STATUS;
/**
 * The step behind the question needn't complete the order; it can also be a notice that refuses.
 */
const completeThen = (then: OrderStep): OrderStep => ({
  kind: 'question',
  title: 'Xác nhận hoàn thành',
  button: 'Xác nhận hoàn thành',
  then,
});
const complete = completeThen(moveOn(completed.id));

/** A delivery or takeaway order can be completed once it is paid and, where required, its bill photographed. */
function completionStep({ order, isPaid, needsBillPhoto }: OrderActionFacts): OrderStep {
  const unpaid = notice(NOT_PAID, 'Quay lại');
  // With the photo present or not required, the question comes first and payment decides what
  // follows it. With the photo still missing, a paid order goes to the 'complete' route and an
  // unpaid one is refused at once.
  if (order.payment_photo || !needsBillPhoto) return isPaid ? complete : completeThen(unpaid);
  return isPaid ? { kind: 'route', to: 'complete' } : unpaid;
}

/** Returns the step behind an action of the status, or null if it leads nowhere now. `index` counts from 0. */
export function actionStep(facts: OrderActionFacts, index: number): OrderStep | null {
  const { order, entry, isAtTable, hasUnfinishedDishes } = facts;
  const status = entry?.current.id;
  // Comes before the lookup of the next status, so it applies whatever index was pressed and even
  // if no next status is listed.
  if (isAtTable && status === billConfirmed.id)
    return order.payment_photo ? complete : { kind: 'route', to: 'confirmPayment' };
  // Where guests pay first, dishes may still be cooking.
  if (isAtTable && status === billing.id && facts.canReturn && (facts.guestsPayFirst || !hasUnfinishedDishes))
    return { kind: 'route', to: 'updateReturned' };

  // An index past the end of `nexts` gives undefined, and so null below.
  const target = entry?.nexts[index]?.id;
  if (!entry || target === undefined) return null;
  if (isAtTable) {
    if (target === requestingBill.id)
      return hasUnfinishedDishes
        ? notice('Không thể tính tiền khi còn món chưa chế biến xong.')
        : { kind: 'route', to: 'charge' };
    if (target === customerArrived.id && !order.tables?.length) return notice('Vui lòng chọn bàn', 'Quay lại');
  } else {
    if (target === completed.id && order.orderType === ORDER_TYPE.takeaway && !facts.isPaid) return notice(NOT_PAID);
    if (target === TAKEAWAY_STATUS.processed.id && hasUnfinishedDishes)
      return notice('Còn món ăn chưa được chế biến xong.');
    if (entry.nexts[0]?.id === DELIVERY_STATUS.completed.id) return completionStep(facts);
  }

  // Only the first action of a waiting order confirms its information; one at index 1 moves the
  // order to its own target.
  const confirmsInfo = status === NOW_STATUS.waitingForConfirm.id && index === 0;
  // `nexts`, `alerts` and `actions` are parallel lists: the same index must exist in all three,
  // which the ! marks take for granted.
  return {
    kind: 'question',
    ...entry.alerts[index]!,
    button: entry.actions[index]!,
    then: confirmsInfo ? { kind: 'request', request: 'confirmInfo' } : moveOn(target),
  };
}
