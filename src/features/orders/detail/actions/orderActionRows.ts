import { NOW_STATUS } from '@/utils/orders/orderConstants';
import { collectActionLabel } from '../../collectMoney/collectTexts';
import { actionStep, type OrderStep } from './actionStep';
import type { OrderActionFacts } from './orderActionFacts';

export type OrderActionKey =
  | 'save'
  | 'discard'
  | 'sendToKitchen'
  | 'next'
  | 'deposit'
  | 'confirmDeposit'
  | 'cancelEarly'
  | 'collectMoney'
  | 'moveDishes'
  | 'temporaryBill'
  | 'recordTransfer'
  | 'receipt'
  | 'cancelOrder';

type OrderActionRow = {
  key: OrderActionKey;
  label: string;
  /** What a tap leads to; null if it leads nowhere now, or if the bar itself saves or discards. */
  step: OrderStep | null;
};

const route = (
  key: OrderActionKey,
  label: string,
  to: Extract<OrderStep, { kind: 'route' }>['to'],
): OrderActionRow => ({
  key,
  label,
  step: { kind: 'route', to },
});

const collectRow = (canCollect: boolean) =>
  route(canCollect ? 'collectMoney' : 'recordTransfer', collectActionLabel(!canCollect), 'collectMoney');
const billRow = route('temporaryBill', 'Xem phiếu tạm tính', 'temporaryBill');

const sendToKitchen: OrderActionRow = {
  key: 'sendToKitchen',
  label: 'Gửi bếp/bar',
  step: {
    kind: 'question',
    title: 'Gửi bếp/bar',
    message: 'Bạn xác nhận gửi bếp/bar chế biến các món ăn mới thêm vào đơn hàng?',
    button: 'Xác nhận',
    then: { kind: 'request', request: 'sendToKitchen' },
  },
};

const { requestingBill, billing, billConfirmed, waitingForDeposit, waitingForDepositConfirming } = NOW_STATUS;
const waitsForDeposit = (status?: number) =>
  status === waitingForDeposit.id || status === waitingForDepositConfirming.id;

/** True if the bar offers at most the temporary bill and one row for collecting money or recording a transfer. */
function isReduced(facts: OrderActionFacts): boolean {
  const { entry, canCancel, canCollect, showsReceipt } = facts;
  if (!entry || !(facts.canAct || canCancel)) return true;
  if (canCancel) return false;
  const status = entry.current.id;
  if (waitsForDeposit(status)) return !facts.canTakeDeposit;
  if (status === billing.id) return !facts.canReturn && !canCollect;
  const printsNothing = !facts.printsBills && !showsReceipt;
  if (status === requestingBill.id && !facts.canRecordTransfer && !canCollect && !showsReceipt) return true;
  return !entry.actions.length && status !== billConfirmed.id && printsNothing;
}

/** The row of the status's own next step. */
function stepRow(facts: OrderActionFacts): OrderActionRow | null {
  const { entry, order } = facts;
  const status = entry?.current.id;
  const label = entry?.actions[0];
  if (status === billConfirmed.id) {
    const title = order.payment_photo ? 'Xác nhận hoàn thành' : 'Xác nhận thanh toán';
    return { key: 'next', label: title, step: actionStep(facts, 0) };
  }
  if (!label || (status === billing.id && !facts.canReturn)) return null;
  if (!waitsForDeposit(status)) return { key: 'next', label, step: actionStep(facts, 0) };
  if (!facts.canTakeDeposit) return null;
  return route(status === waitingForDeposit.id ? 'deposit' : 'confirmDeposit', label, 'deposit');
}

/** Returns the rows of the bar "Thao tác" in their order. Null hides the bar; an empty list shows only its header. */
export function orderActionRows(facts: OrderActionFacts, editing: boolean): OrderActionRow[] | null {
  const { entry, canAct, canCollect, canRecordTransfer, canViewBill } = facts;
  const rows: (OrderActionRow | null | false)[] = [];
  // Checked before `editing`: such a bar doesn't offer to save either.
  if (isReduced(facts)) {
    rows.push(canViewBill && billRow, canRecordTransfer && collectRow(canCollect));
    const offered = rows.filter((row) => !!row);
    return offered.length ? offered : null;
  }
  const status = entry!.current.id;
  if (editing && status !== requestingBill.id && status !== billConfirmed.id)
    return [
      { key: 'save', label: 'Lưu thay đổi', step: null },
      { key: 'discard', label: 'Hủy thay đổi', step: null },
    ];

  const cancelLabel = entry!.actions[1];
  rows.push(
    canAct && facts.hasNewDishes && facts.isServing && sendToKitchen,
    canAct && stepRow(facts),
    // Not once the order is paid: a simple tap must not cancel it then.
    canAct && !!cancelLabel && !facts.isPaid && { key: 'cancelEarly', label: cancelLabel, step: actionStep(facts, 1) },
    canCollect && collectRow(true),
    facts.canMoveDishes && route('moveDishes', 'Chuyển món sang bàn khác', 'moveDishes'),
    canViewBill && billRow,
    canRecordTransfer && !canCollect && collectRow(false),
    facts.showsReceipt && route('receipt', 'Xem hóa đơn', 'receipt'),
    facts.showsCancelRow && route('cancelOrder', 'Huỷ đơn hàng', 'cancelOrder'),
  );
  return rows.filter((row) => !!row);
}
