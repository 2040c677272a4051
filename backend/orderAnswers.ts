/*
 * Turns the stored orders and tables into the answers that the app expects from the order service:
 * a table with its current order, an order as a row or in full, and the lines for the kitchen. The
 * functions look up tables, customers and dishes in the shared stores and take the totals from
 * amounts(). Some totals become text, and so do the kitchen's quantities, so a reader of these
 * answers can't calculate with them directly.
 */
import type { ProcessOrderDetail, ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import type { RawOrder } from '@/utils/transform/transformOrder';
import type { RawOrderDetail } from '@/utils/transform/transformOrderDetail';
import type { RawOrderProduct } from '@/utils/transform/transformOrderProduct';
import {
  amounts,
  customers,
  type DiningTable,
  dish,
  lineStatus,
  type OrderLine,
  type OrderRecord,
  orders,
  tables,
} from './data/orders';
import { restaurantNow } from './data/people';
import { promotions } from './data/promotions';

// Orders, kitchen lines and tables in the shapes and spellings of the real service.

/** The service sends most amounts as decimal text. */
const moneyText = (amount: number) => amount.toFixed(2);
/**
 * Gives the tables in the store's order, not in that of table_ids; ids without a table are
 * dropped, and an order without tables gets an empty list.
 */
const tablesOf = ({ table_ids }: OrderRecord) => tables.value.filter(({ id }) => table_ids.includes(id));
const customerOf = ({ customer_id }: OrderRecord) => customers.value.find(({ id }) => id === customer_id);

/** The order whose guests sit at a table. */
export const orderAt = (table: DiningTable) =>
  orders.value.find(({ table_ids, status_id }) => table_ids.includes(table.id) && status_id >= 7 && status_id <= 9);

/**
 * An inactive table reports 2 even while guests sit there, otherwise 3 with an order and 1
 * without; order_table is filled in regardless. The inactive field itself is kept out of the
 * answer. The time is cut from the text, so 2025-03-10T18:30:00 gives 18:30 without a time zone
 * conversion.
 */
export function tableRecord({ inactive, ...table }: DiningTable) {
  const order = orderAt({ inactive, ...table });
  return {
    ...table,
    status: inactive ? 2 : order ? 3 : 1,
    order_table: order
      ? {
          id: order.id,
          status_id: order.status_id,
          customer: customerOf(order)?.full_name ?? 'Khách lẻ',
          time: order.created_at.slice(11, 16),
          slot: order.slot,
          total_price: moneyText(amounts(order).total_price),
        }
      : null,
  };
}

export const orderRow = (order: OrderRecord): RawOrder => ({
  id: order.id,
  type: order.type,
  status_id: order.status_id,
  customer_id: order.customer_id,
  customer_name: customerOf(order)?.full_name ?? null,
  restaurant_id: order.restaurant_id,
  restaurant_name: restaurantNow(order.restaurant_id).name,
  total_price: moneyText(amounts(order).total_price),
  created_at: order.created_at,
  tables: tablesOf(order),
  slot: order.slot,
  booking_time: order.booking_time,
  address: order.address,
  note: order.note,
});

/**
 * Undefined if the line names no extra that the dish has; callers turn that into null or an empty
 * list.
 */
const extraOf = ({ product_id, extra_id }: OrderLine) =>
  dish(product_id)?.product_extras.find(({ id }) => id === extra_id);

/**
 * The status worked out by lineStatus() comes after the spread and so replaces the stored one,
 * whereas kitchenLine() sends the stored status.
 */
function lineRecord(order: OrderRecord, line: OrderLine): RawOrderProduct {
  const product = dish(line.product_id)!;
  const extra = extraOf(line);
  return {
    ...line,
    status: lineStatus(order, line),
    name: product.name,
    product,
    product_extra_selected: extra ? { product_extra_id: extra.id, name: extra.name } : null,
  };
}

/**
 * The destructuring keeps the history and the bare id lists out of facts and so out of the answer;
 * lines, tables and promotions return in the service's form. Deposits are also among payments, so
 * adding both lists would count them twice. A total of 150000 is sent as 150000.00, but the
 * discount and the remaining amount go out as amounts() gives them.
 */
export function orderFull(order: OrderRecord): RawOrderDetail {
  const { lines, payments, history: _, promotion_ids, table_ids, ...facts } = order;
  const money = amounts(order);
  return {
    ...facts,
    total_price: moneyText(money.total_price),
    price_original: moneyText(money.price_original),
    discount_coupon: money.discount_coupon,
    remaining_amount: money.remaining_amount,
    customer: customerOf(order) ?? null,
    restaurant: restaurantNow(order.restaurant_id),
    tables: tablesOf(order),
    order_details: lines.map((line) => lineRecord(order, line)),
    deposits: payments.filter(({ is_deposit }) => is_deposit === 1),
    payments,
    applied_promotions: promotion_ids.map((id) => ({ id, name: promotions.find((each) => each.id === id)?.name })),
  };
}

/**
 * The parent is looked up among the lines of the same order. A line without one gets null for both
 * parent_name and product_set_info. Quantities are plain text without added decimals, so 2 becomes
 * 2 and not 2.00.
 */
function kitchenLine(order: OrderRecord, line: OrderLine): ProcessOrderDetail {
  const product = dish(line.product_id)!;
  const parent = order.lines.find(({ id }) => id === line.parent_id);
  const parentName = parent && dish(parent.product_id)?.name;
  const extra = extraOf(line);
  return {
    id: line.id,
    parent_id: line.parent_id,
    parent_name: parentName ?? null,
    product_id: line.product_id,
    product_name: product.name,
    status: line.status,
    product_unit_name: product.product_unit.name,
    product_extras: extra ? [extra] : [],
    note: line.note,
    preparation_time: product.preparation_time,
    quantity: String(line.quantity),
    selling_unit_count: String(line.selling_unit_count),
    tables: tablesOf(order),
    order_code: order.code,
    order_id: order.id,
    order_type: order.type,
    receipt_id: order.receipt?.id ?? null,
    updated_at: line.updated_at,
    process_requested_at: line.process_requested_at,
    kitchen_area: product.kitchen_area,
    kitchen_name: product.kitchen_name,
    categories: product.categories,
    is_product_set: product.is_product_set,
    product_set_info: parentName ? { name: parentName } : null,
  };
}

/** The order's kitchen lines that `passes` accepts, as one group. A combo itself isn't cooked, its dishes are. */
export function kitchenGroup(order: OrderRecord, passes: (line: OrderLine) => boolean): ProcessOrderGroup[] {
  // A combo's dishes still carry its name, which kitchenLine() finds through parent_id in the
  // unfiltered lines. Each product must be known to dish(), or reading its fields throws.
  const lines = order.lines.filter((line) => {
    const product = dish(line.product_id)!;
    return product.need_to_be_processed && !product.is_product_set && passes(line);
  });
  if (!lines.length) return [];
  return [
    {
      order_id: order.id,
      order_code: order.code,
      order_type: order.type,
      order_status_id: order.status_id,
      tables: tablesOf(order),
      slot: order.slot,
      booking_time: order.booking_time,
      receipt_id: order.receipt?.id ?? null,
      order_details: lines.map((line) => kitchenLine(order, line)),
    },
  ];
}
