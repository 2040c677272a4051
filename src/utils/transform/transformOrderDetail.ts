/*
 * Turns the service's record of one order into the object that the app works with.
 * transformOrderDetail settles the type and status first, because they decide which date, address
 * and table fields are filled and whether returned units are subtracted. The dish lines are
 * transformed once and then filtered into overlapping lists: served, cancelled, returned and
 * returnable. A record that has already been transformed keeps its type and status, since their
 * names are read as well.
 */
import { isAtStage } from '@/utils/orders/dishStage';
import { NOW_STATUS, ORDER_TYPE, type OrderStatusEntry, type OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import { getOrderStatusById } from './getOrderStatusById';
import { lineTotal, quantityAfterReturn } from './lineMoney';
import { date, decimal, money, type SentNumber, whole } from './readers';
import { type Customer, type RawCustomer, transformCustomer } from './transformCustomer';
import { type OrderBill, type RawOrderBill, transformOrderBill } from './transformOrderBill';
import { type RawOrderProduct, type SavedOrderProduct, transformOrderProductList } from './transformOrderProduct';
import { type RawReceipt, type Receipt, transformReceipt } from './transformReceipt';
import { type RawRestaurant, type Restaurant, transformRestaurant } from './transformRestaurant';
import { type RawTable, type Table, transformTableList } from './transformTable';

/** A dish that can be returned while the bill is being made. */
export type RefundableItem = {
  id: number | string;
  name: string;
  quantity: number;
  /** True for weighed dishes: part of a kilo can be returned. */
  canDecimal: boolean;
  description: string;
  returned_quantity: number | string;
};

/** What was agreed when the guest asked for the bill (VAT invoice, splitting), as the service sends it. */
export type OrderPaymentSummary = {
  invoice?: number | string | null;
  invoice_info?: unknown;
  invoice_info_photo?: string | null;
  bill_splitting?: number | string | null;
  bill_splitting_note?: string | null;
};

export type OrderDeposit = Pick<
  OrderPayment,
  'id' | 'received_amount' | 'total_amount' | 'payment_method_name' | 'payment_method'
>;

/**
 * These fields keep the service's names and are handed over without conversion; missing ones
 * mostly get an empty default.
 */
type PassedThrough = {
  voucher_issue: { id?: number; campaign?: { name?: string | null } | null };
  applied_promotions: { name?: string | null }[];
  payment_photo: string | null;
  order_payment?: OrderPaymentSummary | null;
  deposits: OrderDeposit[];
  payments: OrderPayment[];
};

/** One order in full. Times are milliseconds since the epoch. */
export type OrderDetail = PassedThrough & {
  id: number;
  code: string;
  note: string | null;
  orderType?: OrderTypeId;
  statusId?: number;
  status: OrderStatusEntry | null;
  customer: Customer;
  restaurant: Restaurant | null;
  /** Without cancelled lines and, from billing on, without returned units. */
  orderProducts: SavedOrderProduct[];
  cancelledOrderProducts: SavedOrderProduct[];
  /** With their full quantity. */
  returnedOrderProducts: SavedOrderProduct[];
  dataCanRefund: RefundableItem[];
  /** Moves of dishes to and from other orders, as the service sends them. */
  transferredOut: OrderTransferBatch[];
  transferredIn: OrderTransferBatch[];
  bill: OrderBill;
  totalPrice: number;
  createdAt: number | null;
  tables: Table[] | null;
  numbOfGuest?: number;
  reservationDate: number | null;
  deliveryDate: number | null;
  takeAwayDate: number | null;
  shippingAddress: string | null;
  receipt: Receipt | null;
  /** Sent back unchanged with an order update. */
  updateAt: string | null;
  /**
   * Undefined means that the service sent no amount, which differs from 0, where nothing remains
   * to be paid.
   */
  remaining_amount?: number;
};

export type RawOrderDetail = RawOrderBill &
  Partial<PassedThrough> & {
    id?: number;
    code?: string | null;
    note?: string | null;
    type?: OrderTypeId;
    /**
     * The name that a transformed order has for its type. It is read when type is missing or 0.
     */
    orderType?: OrderTypeId;
    status_id?: number;
    statusId?: number;
    customer?: RawCustomer | null;
    restaurant?: RawRestaurant | null;
    order_details?: RawOrderProduct[] | null;
    transferred_out?: OrderTransferBatch[] | null;
    transferred_in?: OrderTransferBatch[] | null;
    created_at?: string | null;
    tables?: RawTable[] | null;
    slot?: SentNumber;
    booking_time?: string | null;
    reservationDate?: unknown;
    deliveryDate?: unknown;
    takeAwayDate?: unknown;
    address?: string | null;
    shippingAddress?: string | null;
    receipt?: RawReceipt | null;
    update_at?: string | null;
    remaining_amount?: SentNumber;
  };

/**
 * Returns the given list itself, not a copy, so a change to the result also changes the raw
 * record.
 */
const listOrNone = <Item>(value: Item[] | null | undefined): Item[] => (Array.isArray(value) ? value : []);

/**
 * The first match wins, so the order of the checks matters. Tables with a booking time make a
 * reservation, tables alone dine-in, and a booking time alone a takeaway; if nothing matches, the
 * type stays undefined.
 */
function inferOrderType(raw: RawOrderDetail): OrderTypeId | undefined {
  // An address comes first: a booking time is also sent for deliveries and would otherwise make
  // them takeaways.
  if (raw.address || raw.shippingAddress) return ORDER_TYPE.delivery;
  if (raw.tables?.length) return raw.reservationDate || raw.booking_time ? ORDER_TYPE.reservation : ORDER_TYPE.now;
  // These date fields bear the names of a transformed order, in which at most one of them is set,
  // so each points to its own type.
  if (raw.deliveryDate) return ORDER_TYPE.delivery;
  if (raw.reservationDate) return ORDER_TYPE.reservation;
  return raw.takeAwayDate || raw.booking_time ? ORDER_TYPE.takeaway : undefined;
}

/**
 * Makes a new line instead of changing the given one, because the list of returned dishes shares
 * these objects and needs the full quantity. For 3 units at 25000 with 1 returned, the copy has
 * quantity 2, returnedOff 1 and a total of 50000.
 */
const withoutReturned = (line: SavedOrderProduct): SavedOrderProduct => {
  const returned = decimal(line.returned_quantity);
  // Written as a negation so that NaN from an unreadable quantity also leaves the line as it is.
  if (!(returned > 0)) return line;
  const quantity = quantityAfterReturn(line.quantity, returned);
  return { ...line, quantity, returnedOff: returned, totalPrice: lineTotal(line.product.price, quantity) };
};

/**
 * Expects a line from before the subtraction: quantity is the full amount, and returned_quantity
 * tells separately how much of it has come back.
 */
const toRefundableItem = (line: SavedOrderProduct): RefundableItem => ({
  id: line.id,
  name: line.product.name || line.name,
  quantity: line.quantity,
  canDecimal: !!line.product.unitCanDecimal,
  description: `Đã lên ${line.quantity} ${line.product.unitName}`,
  returned_quantity: line.returned_quantity,
});

export function transformOrderDetail(raw?: RawOrderDetail | null): OrderDetail {
  if (!raw) return {} as OrderDetail;
  // A type of 0 may mean that the type is missing: look at the other fields first.
  const orderType = (raw.type || raw.orderType) ?? inferOrderType(raw) ?? raw.type;
  // A status of 0 counts as missing, and statusId of a transformed order takes its place.
  const statusId = raw.status_id || raw.statusId;
  const isReservation = orderType === ORDER_TYPE.reservation;
  const isDelivery = orderType === ORDER_TYPE.delivery;
  const isAtTable = isReservation || orderType === ORDER_TYPE.now;
  // Read once, then placed in the date field that fits the type. An order of unknown type has it
  // as takeAwayDate.
  const bookedAt = date(raw.booking_time);

  // These lines keep their full quantities throughout; the lists below are filtered from them.
  const lines = transformOrderProductList(raw.order_details);
  const isCancelled = (line: SavedOrderProduct) => isAtStage(line.statusId, 'cancelled');
  // Cancelled lines are taken out before the billing step, so they never reach orderProducts.
  const served = lines.filter((line) => !isCancelled(line));
  // A missing status becomes NaN, which fails the comparison, so the order counts as not yet
  // billed. Completed is tested by itself and therefore counts whatever its id is.
  const isBilled = Number(statusId) >= NOW_STATUS.billing.id || statusId === NOW_STATUS.completed.id;

  return {
    id: raw.id as number,
    code: raw.code || '',
    note: raw.note || null,
    orderType,
    statusId,
    status: getOrderStatusById({ id: statusId, orderType }),
    voucher_issue: raw.voucher_issue || {},
    applied_promotions: listOrNone(raw.applied_promotions),
    customer: transformCustomer(
      raw.customer && { id: raw.customer.id, name: raw.customer.full_name, phone: raw.customer.phone },
    ),
    restaurant: transformRestaurant(raw.restaurant),
    orderProducts: isBilled ? served.map(withoutReturned) : served,
    cancelledOrderProducts: lines.filter(isCancelled),
    returnedOrderProducts: lines.filter((line) => decimal(line.returned_quantity) > 0),
    dataCanRefund: lines.filter((line) => !line.parentId && line.product.returnable).map(toRefundableItem),
    transferredOut: listOrNone(raw.transferred_out),
    transferredIn: listOrNone(raw.transferred_in),
    bill: transformOrderBill(raw),
    totalPrice: money(raw.total_price),
    createdAt: date(raw.created_at),
    tables: isAtTable && raw.tables ? transformTableList(raw.tables) : null,
    numbOfGuest: isAtTable ? whole(raw.slot) : undefined,
    reservationDate: isReservation ? bookedAt : null,
    deliveryDate: isDelivery ? bookedAt : null,
    takeAwayDate: isAtTable || isDelivery ? null : bookedAt,
    shippingAddress: isDelivery ? raw.address || null : null,
    receipt: transformReceipt(raw.receipt),
    updateAt: raw.update_at || null,
    payment_photo: raw.payment_photo || null,
    order_payment: raw.order_payment,
    deposits: listOrNone(raw.deposits),
    payments: listOrNone(raw.payments),
    remaining_amount: raw.remaining_amount == null ? undefined : money(raw.remaining_amount),
  };
}
