/*
 * Finds a status entry in two steps: the order type picks one of four tables, then the first entry
 * with a strictly equal id is taken. An unknown type or id gives null.
 */
import {
  DELIVERY_STATUS,
  NOW_STATUS,
  ORDER_TYPE,
  type OrderStatusEntry,
  RESERVATION_STATUS,
  TAKEAWAY_STATUS,
} from '@/utils/orders/orderConstants';

const tables = new Map<unknown, Record<string, OrderStatusEntry>>([
  [ORDER_TYPE.takeaway, TAKEAWAY_STATUS],
  [ORDER_TYPE.delivery, DELIVERY_STATUS],
  [ORDER_TYPE.reservation, RESERVATION_STATUS],
  [ORDER_TYPE.now, NOW_STATUS],
]);

/** The same status id means different things for different order types. */
export const getOrderStatusById = ({ id, orderType }: { id: unknown; orderType: unknown }): OrderStatusEntry | null =>
  Object.values(tables.get(orderType) ?? {}).find((status) => status.id === id) ?? null;
