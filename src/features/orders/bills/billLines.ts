import { toMoneyNumber } from '@/utils/money';
import { ORDER_TYPE, type OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { whole } from '@/utils/transform/readers';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';
import { appliedPromotionNames } from '../detail/appliedPromotionNames';
import { recordedTransferAmount, recordedTransfers } from '../payment/paymentRules';

// The amounts on both bills, in whole dong. Deductions are negative.

const labels: Partial<Record<OrderTypeId, string>> = {
  [ORDER_TYPE.delivery]: 'Giao hàng',
  [ORDER_TYPE.reservation]: 'Đặt bàn',
  [ORDER_TYPE.now]: 'Phục vụ tại chỗ',
};
/** The name of an order type on bills. In the app, takeaway has another name. */
export const billOrderTypeLabel = (type?: OrderTypeId): string => (type !== undefined && labels[type]) || 'Mang đi';

export type BillDish = {
  id: number;
  name: string;
  note: string | null;
  gift: string | null;
  quantity: number;
  unitPrice: number;
  total: number;
};

function toBillDish({ id, name, note, giftQuantity, quantity, totalPrice, product }: SavedOrderProduct): BillDish {
  const isGift = Number(giftQuantity) > 0;
  return {
    id,
    name,
    note,
    gift: isGift ? `Tặng x${giftQuantity} ${product.unitName}`.trim() : null,
    quantity,
    // If all units were returned, there is no quantity to divide by.
    unitPrice: quantity ? totalPrice / quantity : product.price,
    total: totalPrice,
  };
}

/** The dishes that are charged. A combo's parts aren't listed: its price includes them. */
export const billDishes = (lines: readonly SavedOrderProduct[]): BillDish[] =>
  lines.filter(({ parentId }) => !parentId).map(toBillDish);

export type BillLine = { label: string; amount: number; notes?: string[]; remark?: string };

type Priced = Pick<OrderDetail, 'bill' | 'totalPrice' | 'applied_promotions' | 'voucher_issue'>;

export function billLines(order: Priced): [goods: BillLine, ...fees: BillLine[]] {
  const { bill, totalPrice } = order;
  const discounts: BillLine[] = [
    { label: 'Mã ưu đãi', amount: -bill.discountCoupon, notes: appliedPromotionNames(order) },
    { label: 'Ưu đãi thành viên', amount: -bill.discountMembership },
  ];
  return [
    { label: 'Tiền hàng', amount: bill.priceOriginal || bill.totalPrice || totalPrice },
    { label: 'Phí ship', amount: bill.priceShip },
    { label: 'Phí dịch vụ', amount: bill.totalVatExportFee },
    ...discounts.filter(({ amount }) => amount < 0),
  ];
}

export const hasDiscount = ({ bill }: Pick<Priced, 'bill'>): boolean =>
  bill.discountCoupon > 0 || bill.discountMembership > 0;

type Method = Pick<OrderPayment, 'payment_method' | 'payment_method_name'>;
export const methodName = ({ payment_method, payment_method_name }: Method): string =>
  payment_method?.name || payment_method_name || 'Tiền mặt';

type Paid = Pick<OrderDetail, 'deposits' | 'payments' | 'totalPrice'>;

/** The deposits, each with its payment method. */
export const depositLines = ({ deposits }: Pick<Paid, 'deposits'>): BillLine[] =>
  deposits.map(({ received_amount, total_amount, payment_method_name }, i) => ({
    label: i ? '' : 'Đã đặt cọc',
    amount: -(whole(received_amount ?? total_amount) || 0),
    remark: `(${payment_method_name || 'Tiền mặt'})`,
  }));

/** The part of a transfer that counts for the bill: without tip and change, plus a waived rest. */
const countedAmount = (payment: OrderPayment) =>
  recordedTransferAmount(payment) -
  toMoneyNumber(payment.tipped_amount) -
  toMoneyNumber(payment.returned_amount) +
  toMoneyNumber(payment.reduced_for_customer_amount);

/** Transfers recorded before the bill is paid. They are subtracted, so that guests pay only the rest in cash. */
export const transferLines = ({ payments }: Pick<Paid, 'payments'>): BillLine[] =>
  recordedTransfers(payments).map((payment, i) => ({
    label: i ? '' : 'Đã chuyển khoản',
    amount: -countedAmount(payment),
    remark: `(${methodName(payment)})`,
  }));

/** The "TỔNG CỘNG" of the temporary bill; negative if the guests have paid too much in advance. */
export const billTotal = (order: Paid): number =>
  [...depositLines(order), ...transferLines(order)].reduce((total, { amount }) => total + amount, order.totalPrice);

const sumOf = (payments: readonly OrderPayment[], field: 'tipped_amount' | 'returned_amount') =>
  payments.reduce((sum, payment) => sum + toMoneyNumber(payment[field]), 0);

/** Payments, tip and change as the receipt shows them, without deposits: those are listed separately. */
export function receiptMoney(payments: readonly OrderPayment[] | null | undefined) {
  const paid = (payments ?? []).filter(({ is_deposit }) => Number(is_deposit) !== 1);
  return {
    paid: paid.map((payment) => ({
      id: payment.id,
      label: methodName(payment),
      amount: toMoneyNumber(payment.received_amount ?? payment.amount),
    })),
    tip: sumOf(paid, 'tipped_amount'),
    change: sumOf(paid, 'returned_amount'),
  };
}
