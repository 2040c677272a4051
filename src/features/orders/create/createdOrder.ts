import type { CreateOrderRequest } from '@/services/apis/orderApi';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { date } from '@/utils/transform/readers';
import type { RawOrder } from '@/utils/transform/transformOrder';

const MINUTE = 60_000;
/** The phone's clock and the service's needn't agree to the second. */
const CLOCKS_DIFFER = 2 * MINUTE;

/** A request to create an order, and when it was sent. */
export type SentOrder = { request: CreateOrderRequest; sentAt: number };

const idsOf = (ids: readonly (number | undefined)[] = []) => [...ids].sort().join();

/** Some times lose their seconds on the way. */
const isSameTime = (sent: number | null, held: number | null): boolean =>
  held === sent || (!!held && !!sent && held % MINUTE === 0 && held === sent - (sent % MINUTE));

/** Whether an order of the service's list came out of the request: same type, tables, customer and time. */
export function isCreatedBy({ request, sentAt }: SentOrder, order: RawOrder): boolean {
  const tables = idsOf(order.tables?.map(({ id }) => id));
  // A list may name the tables of a reservation only once the guests are there.
  const isSameTable = tables === idsOf(request.table) || (request.type === ORDER_TYPE.reservation && !tables);
  const isSamePlan = !request.date || isSameTime(date(`${request.date} ${request.time}`), date(order.booking_time));
  const isNew = (date(order.created_at) ?? 0) >= sentAt - CLOCKS_DIFFER;
  const isSameCustomer = (order.customer_id ?? null) === request.customer_id;
  return order.type === request.type && isSameTable && isSamePlan && isNew && isSameCustomer;
}
