/*
 * Builds the rows of the menu tab from a saved order and its unsaved changes. Dishes are filtered
 * and sorted first, then become rows that carry a combo's parts and where a moved dish came from.
 * The money follows in sections for bill, transfers and deposits. Where the session holds dishes
 * or a bill, they take the place of the saved ones.
 */
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import { isAtStage } from '@/utils/orders/dishStage';
import { PROCESS_PRODUCT_STATUS, PROCESS_PRODUCT_STATUS_ORDER } from '@/utils/orders/orderConstants';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { type OrderBillRows, shouldShowOrderBill } from '@/utils/transform/shouldShowOrderBill';
import { whole } from '@/utils/transform/readers';
import type { OrderDeposit, OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import type { ProductSetItem } from '@/utils/transform/transformProduct';
import { billTotal } from '../bills/billLines';
import { reconciliationEnabled, recordedTransfers, remainingOrderAmount } from '../payment/paymentRules';
import { movedInFrom } from '../move/moveTexts';

const { newOrder } = PROCESS_PRODUCT_STATUS;

/** Sorts the dishes to show: those ready to be served first, served ones last. A combo's dishes stay with it. */
export function shownLines(order: OrderDetail, session?: EditOrderSession | null): OrderProduct[] {
  // Even an empty set of session lines replaces the order's; otherwise dishes that were all
  // removed would show up again.
  const source: OrderProduct[] = session?.orderProducts ? Object.values(session.orderProducts) : order.orderProducts;
  const lines = source.filter(({ statusId }) => !isAtStage(statusId, 'cancelled'));
  const byId = new Map(lines.map((line) => [line.id, line]));
  // A combo's dish takes the rank of its combo. If the combo isn't among the shown lines, the dish
  // ranks as a new order.
  const rankOf = (line: OrderProduct) => {
    const { statusId = newOrder.id } = (line.parentId ? byId.get(line.parentId) : line) ?? {};
    return PROCESS_PRODUCT_STATUS_ORDER[statusId] ?? 0;
  };
  const ranks = new Map(lines.map((line) => [line, rankOf(line)]));
  // Higher ranks come first. The sort is stable, so equal ranks keep the order of the source,
  // which is what holds a combo and its dishes together. `lines` is a filtered copy, so sorting it
  // leaves order and session untouched.
  return lines.sort((one, other) => ranks.get(other)! - ranks.get(one)!);
}

type BillKey = keyof OrderBillRows;

type Content =
  | { kind: 'dish'; line: OrderProduct; index: number; parts?: ProductSetItem[]; from?: string }
  | { kind: 'movedOut' | 'addDishes' | 'recalculate' }
  | { kind: 'bill'; billKey: BillKey; value: NonNullable<OrderBillRows[BillKey]> }
  | { kind: 'transfer'; payment: OrderPayment }
  | { kind: 'stillDue'; amount: number }
  | { kind: 'deposit'; deposit: OrderDeposit }
  | { kind: 'remaining'; amount: number };

export type MenuRow = Content & { key: string; separator?: 'line' | 'dashes' };

function dishRows(order: OrderDetail, lines: OrderProduct[]): MenuRow[] {
  // Gathers the dishes of each combo under the combo's id. A dish without a quantity, or with 0,
  // is listed as 1.
  const parts = new Map<OrderProduct['id'], ProductSetItem[]>();
  for (const { id, parentId, product, quantity } of lines)
    if (parentId)
      parts.set(parentId, [
        ...(parts.get(parentId) ?? []),
        { id: id as number, name: product?.name || '', quantity: quantity || 1 },
      ]);
  const from = movedInFrom(order.transferredIn);
  return lines.map((line, index) => ({
    kind: 'dish',
    key: String(line.id),
    line,
    index,
    // Before a combo is saved, its dishes have no lines of their own.
    parts: parts.get(line.id) ?? line.product?.productSetItems,
    from: from.get(String(line.id)),
  }));
}

/**
 * Returns one list per section instead of a flat one, because `menuRows` picks separators by the
 * position within a section and drops some kinds of rows when no dishes are left.
 */
function moneyRows(order: OrderDetail, session: EditOrderSession | null | undefined): MenuRow[][] {
  const bill = shouldShowOrderBill(session?.bill ?? order.bill);
  const newTotal = session?.bill?.totalPrice;
  /** The service's amount is due for the order as it was saved. With unsaved dishes, the new total counts. */
  const dueOr = (saved: number) =>
    typeof newTotal === 'number' ? Math.max(0, billTotal({ ...order, totalPrice: newTotal })) : saved;
  // A missing calculation time counts as 0, so any edit then makes the bill outdated.
  const isOutdated =
    !!session?.updatedOrderProductsAt && (session.lastTimeCalculatePrice ?? 0) < session.updatedOrderProductsAt;
  const transfers = reconciliationEnabled(order.restaurant?.configuration) ? recordedTransfers(order.payments) : [];
  // An amount that can't be read counts as 0, so that it doesn't turn the whole sum into NaN.
  const deposited = order.deposits.reduce((sum, { total_amount }) => sum + (whole(total_amount) || 0), 0);
  const billRows = bill
    ? Object.entries(bill).map(([billKey, value]): MenuRow => ({
        kind: 'bill',
        key: billKey,
        billKey: billKey as BillKey,
        value,
      }))
    : [];
  // At most one of `stillDue` and `remaining` appears. As soon as a transfer is listed, `stillDue`
  // takes over, even if there are deposits.
  return [
    bill && isOutdated ? [{ kind: 'recalculate', key: 'recalculate' }, ...billRows] : billRows,
    transfers.map((payment) => ({ kind: 'transfer', key: `transfer_${payment.id}`, payment })),
    transfers.length ? [{ kind: 'stillDue', key: 'stillDue', amount: dueOr(remainingOrderAmount(order)) }] : [],
    order.deposits.map((deposit, i) => ({ kind: 'deposit', key: `deposit_${deposit.id ?? i}`, deposit })),
    order.deposits.length && !transfers.length
      ? [{ kind: 'remaining', key: 'remaining', amount: dueOr(order.remaining_amount ?? order.totalPrice - deposited) }]
      : [],
  ];
}

/** All rows of the menu tab, from the dishes to the amount still due; empty if there is nothing to show. */
export function menuRows(
  order: OrderDetail,
  session: EditOrderSession | null | undefined,
  canAddDishes: boolean,
): MenuRow[] {
  const lines = shownLines(order, session);
  const movedOut: MenuRow[] = order.transferredOut.length ? [{ kind: 'movedOut', key: 'movedOut' }] : [];
  // Without dishes or moves nothing is shown, not even a deposit.
  if (!lines.length && !movedOut.length) return [];
  const money = moneyRows(order, session);
  const sections: MenuRow[][] = lines.length
    ? [dishRows(order, lines), movedOut, canAddDishes ? [{ kind: 'addDishes', key: 'addDishes' }] : [], ...money]
    : // Other orders bill the moved dishes, but the money paid in advance stays with this one.
      [movedOut, ...money.map((rows) => rows.filter(({ kind }) => kind === 'transfer' || kind === 'deposit'))];
  // Dishes are parted by full lines. Other rows get dashes from the second row of their section
  // on, so each section starts with a full line.
  const isMoney = ({ kind }: MenuRow) => kind !== 'dish';
  return sections.flatMap((rows) =>
    rows.map((row, i) => ({ ...row, separator: i > 0 && isMoney(row) ? ('dashes' as const) : ('line' as const) })),
  );
}
