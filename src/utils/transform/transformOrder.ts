/*
 * Builds the rows of an order list from the service's records. transformOrderList maps a list
 * through transformOrder, which first sorts the order into dine-in, reservation or taken away, and
 * then fills the fields that apply to that kind; the others are null or undefined. The status
 * entry depends on the type as well as on the id.
 */
import { ORDER_TYPE, type OrderStatusEntry, type OrderTypeId, RESERVATION_STATUS } from '@/utils/orders/orderConstants';
import { getOrderStatusById } from './getOrderStatusById';
import { date, list, type SentNumber, whole } from './readers';
import { type Customer, WALK_IN_NAME } from './transformCustomer';
import { type Restaurant, transformRestaurant } from './transformRestaurant';
import { type RawTable, type Table, transformTableList } from './transformTable';

/** One row of an order list. Times are milliseconds since the epoch. */
export type Order = {
  id: number;
  orderType?: OrderTypeId;
  statusId?: number;
  status: OrderStatusEntry | null;
  customer: Customer;
  restaurant: Restaurant | null;
  /**
   * The fraction is cut, not rounded: '120.6' gives 120.
   */
  totalPrice: number;
  createdAt: number | null;
  /**
   * Null for a reservation before the guests' arrival, and for orders that are taken away.
   */
  tables: Table[] | null;
  numbOfGuest?: number;
  reservationDate: number | null;
  /** Also the pick-up time of a takeaway order. */
  deliveryDate: number | null;
  shippingAddress?: string | null;
  note?: string | null;
};

export type RawOrder = {
  id?: number;
  type?: OrderTypeId;
  status_id?: number;
  /**
   * Null, missing or 0 makes the row show the walk-in name, even if customer_name is filled.
   */
  customer_id?: number | null;
  customer_name?: string | null;
  restaurant_id?: number;
  restaurant_name?: string;
  total_price?: SentNumber;
  created_at?: string | null;
  tables?: RawTable[] | null;
  slot?: SentNumber;
  booking_time?: string | null;
  address?: string | null;
  note?: string | null;
};

export function transformOrder(raw?: RawOrder | null): Order {
  // An empty entry in a list therefore stays as an empty object and keeps its place.
  if (!raw) return {} as Order;
  const isNow = raw.type === ORDER_TYPE.now;
  const isReservation = raw.type === ORDER_TYPE.reservation;
  // Covers delivery and takeaway, but also a missing or unknown type: such a row gets its booking
  // time as deliveryDate.
  const isTaken = !isNow && !isReservation;
  // A reservation occupies its tables from the guests' arrival on.
  const hasTables = isNow || (isReservation && Number(raw.status_id) >= RESERVATION_STATUS.customerArrived.id);
  return {
    id: raw.id as number,
    orderType: raw.type,
    statusId: raw.status_id,
    status: getOrderStatusById({ id: raw.status_id, orderType: raw.type }),
    customer: {
      id: raw.customer_id as number | null,
      name: raw.customer_id ? raw.customer_name || undefined : WALK_IN_NAME,
    },
    restaurant: transformRestaurant({ id: raw.restaurant_id, name: raw.restaurant_name }),
    totalPrice: whole(raw.total_price),
    createdAt: date(raw.created_at),
    tables: hasTables && raw.tables ? transformTableList(raw.tables) : null,
    numbOfGuest: isTaken ? undefined : whole(raw.slot),
    reservationDate: isReservation ? date(raw.booking_time) : null,
    deliveryDate: isTaken ? date(raw.booking_time) : null,
    shippingAddress: isTaken ? raw.address : null,
    note: isTaken ? raw.note : null,
  };
}

export const transformOrderList = (raws: unknown): Order[] => list(raws, transformOrder);
