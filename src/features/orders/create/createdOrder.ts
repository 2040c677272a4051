import type { CartLine, CreateOrderRequest } from '@/services/apis/orderApi';
import { roundDecimals } from '@/utils/decimals';
import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { date } from '@/utils/transform/readers';
import type { RawOrder } from '@/utils/transform/transformOrder';
import type { RawOrderDetail } from '@/utils/transform/transformOrderDetail';
import { transformOrderProduct } from '@/utils/transform/transformOrderProduct';
import { dishKey, toCartLine } from '../lines/dishChoice';

const MINUTE = 60_000;
/** The phone's clock may be wrong, or set to a neighbouring time zone: `created_at` doesn't name its own. */
const TOLERANCE = 120 * MINUTE;

/** A request to create an order, and what was known when it was first sent. */
export type SentOrder = {
  request: CreateOrderRequest;
  /** By the phone's clock. */
  sentAt: number;
  /** Orders already opened or declined: none of them is the missing one. */
  openedIds: readonly string[];
};

const OVER: unknown[] = [NOW_STATUS.billConfirmed.id, NOW_STATUS.completed.id, NOW_STATUS.cancel.id];

const idsOf = (ids: readonly (number | undefined)[] = []) => [...ids].sort().join();

/** Also true if the service has dropped the seconds. */
const isSameTime = (sent: number | null, held: number | null): boolean =>
  held === sent || (!!held && !!sent && held % MINUTE === 0 && held === sent - (sent % MINUTE));

/**
 * Whether an order from the service's list may be the one that the request has created. The list contains no dishes:
 * `isCreatedBy` compares those.
 */
export function mayBeCreatedBy({ request, sentAt, openedIds }: SentOrder, order: RawOrder): boolean {
  const tables = idsOf(order.tables?.map(({ id }) => id));
  // The list may name the tables of a reservation only once the guests have arrived.
  const isSameTable = tables === idsOf(request.table) || (request.type === ORDER_TYPE.reservation && !tables);
  const isSamePlan = !request.date || isSameTime(date(`${request.date} ${request.time}`), date(order.booking_time));
  // Guests who have left this table may have ordered the same.
  const isOver = !!tables && OVER.includes(order.status_id);
  const isNew = (date(order.created_at) ?? 0) >= sentAt - TOLERANCE && !openedIds.includes(String(order.id)) && !isOver;
  const isSameCustomer = (order.customer_id ?? null) === request.customer_id;
  return order.type === request.type && isSameTable && isSamePlan && isNew && isSameCustomer;
}

/** Returns the total quantity of each dish: the service may merge or split lines. */
function quantitiesOf(dishes: readonly CartLine[]): string {
  const sums = new Map<string, number>();
  for (const dish of dishes) {
    const key = dishKey(dish);
    sums.set(key, roundDecimals((sums.get(key) ?? 0) + dish.quantity, 6));
  }
  return JSON.stringify([...sums].sort());
}

/** What is needed of a request to recognise its order later: neither an address nor a table's code. */
export function traceOfOrder(request: CreateOrderRequest) {
  const { type, restaurant_id, product, table, slot, date, time, customer_id, note } = request;
  return { type, restaurant_id, product, table, slot, date, time, customer_id, note };
}

/** Whether both requests are for the same dishes, customer and tables. Their times may differ. */
export const isSameOrder = (one: CreateOrderRequest, other: CreateOrderRequest): boolean =>
  one.type === other.type &&
  one.restaurant_id === other.restaurant_id &&
  one.customer_id === other.customer_id &&
  idsOf(one.table) === idsOf(other.table) &&
  quantitiesOf(one.product) === quantitiesOf(other.product);

export const hasNoteOf = (request: CreateOrderRequest, order: RawOrderDetail): boolean =>
  (order.note ?? '').trim() === (request.note ?? '').trim();

/**
 * Whether the request has created this order: the number of guests and the dishes must match. The dishes of a combo
 * don't count, because only the combo itself was sent.
 */
export function isCreatedBy({ request }: SentOrder, order: RawOrderDetail): boolean {
  const held = (order.order_details ?? []).filter(({ parent_id }) => !parent_id);
  return (
    (request.slot === undefined || Number(order.slot) === request.slot) &&
    // A booking by phone has no dishes yet: only its note says whom it is for.
    (request.product.length > 0 || hasNoteOf(request, order)) &&
    quantitiesOf(request.product) === quantitiesOf(held.map((line) => toCartLine(transformOrderProduct(line))))
  );
}
