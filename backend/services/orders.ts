/*
 * Serves the life of an order: taking it, listing it, pricing it, changing its lines and details,
 * moving it through its statuses and printing. Requests are parsed by the schemas at the top, and
 * the handlers then work on the shared order records in place. Changes are written to the order's
 * history through `record`, often before the assignment, because the entry needs the old value.
 * Handlers registered through `change` share the lookup of the order, the refusal and the empty
 * answer.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { orderAt, orderFull, orderRow } from '../orderAnswers';
import {
  amounts,
  changeStamp,
  customers,
  dish,
  linePrice,
  newLines,
  newOrder,
  order as findOrder,
  type OrderLine,
  type OrderRecord,
  orders,
  record,
  restaurantOf,
  tables,
} from '../data/orders';
import { paymentMethods } from '../data/payments';
import { people, type Person, worksAt } from '../data/people';
import { pushTo } from '../push';
import { bodyOf, checked, dayField, fields, idField, queryOf } from '../requests';
import { me } from '../session';

const id = z.number().int();
/**
 * Fractions pass, as dishes sold by weight need them.
 */
const quantity = z.number().positive();
const timeField = z.string().regex(/^\d\d:\d\d:\d\d$/);
/**
 * Digits separated by single commas, such as "2,3". Spaces and empty parts are refused, so
 * `numbers` can't turn a gap into 0.
 */
const csv = z.string().regex(/^\d+(,\d+)*$/);
const numbers = (text: string) => text.split(',').map(Number);
const onlyOrder = fields({ order_id: idField });

// Request bodies

const choice = {
  quantity: z.number().nonnegative(),
  note: z.string().nullable(),
  has_extra: id.nullable(),
  selling_unit_count: quantity.optional(),
};
/** A dish sold by weight may be ordered by the piece: its quantity is then 0 until it is weighed. */
const isEnough = ({ quantity: count }: { quantity: number }, product: number) =>
  count > 0 || dish(product)?.product_unit.type === 2;
/**
 * An unknown dish with quantity 0 fails here, since it has no unit of type 2. With a positive
 * quantity it passes, and `createOrder` refuses it later with a message of its own.
 */
const cart = z.array(fields({ id, ...choice }).refine((line) => isEnough(line, line.id), 'quantity'));

const always = {
  restaurant_id: idField,
  qr_code_data: z.string().min(1).optional(),
  is_gift: z.literal([0, 1]),
  customer_id: id.nullable(),
  note: z.string().nullable(),
};
const atTime = { date: dayField, time: timeField };
/**
 * The type decides what else is required. Type 3 needs a table and takes no time; type 2 needs a
 * time, but its table list may be empty; types 0 and 1 need a time and at least one dish. Type 1
 * also needs an address and a customer, so its `customer_id` comes after `always` to override the
 * nullable one.
 */
const newOrderFields = z.discriminatedUnion('type', [
  fields({ type: z.literal(3), ...always, product: cart, table: z.array(id).min(1), slot: id }),
  fields({ type: z.literal(2), ...always, product: cart, table: z.array(id), slot: id, ...atTime }),
  fields({ type: z.literal(0), ...always, product: cart.min(1), ...atTime }),
  fields({
    type: z.literal(1),
    ...always,
    product: cart.min(1),
    ...atTime,
    customer_id: id,
    address: z.string().min(1),
    address_id: id.nullish(),
    address_name: z.string().nullish(),
    latitude: z.number().nullish(),
    longitude: z.number().nullish(),
    province_id: id.nullish(),
  }),
]);

const changedLine = { product_id: id, reason_cancel: z.string().min(1).nullable(), ...choice };
/**
 * A line with an id changes or cancels an existing line, and must bring back the `updated_at` that
 * the app last saw. A line whose id is null adds a dish, so it can't carry a reason for
 * cancelling.
 */
const changedOrder = fields({
  order_id: idField,
  order_detail: z.array(
    z
      .union([
        fields({ id, status: id, updated_at: z.string().nullable(), ...changedLine }),
        fields({ id: z.null(), ...changedLine, reason_cancel: z.null() }),
      ])
      .refine((line) => isEnough(line, line.product_id), 'quantity'),
  ),
  date: dayField.optional(),
  time: timeField.optional(),
  slot: id.optional(),
  table: z.array(id).optional(),
  update_at: z.string().nullable(),
});

/**
 * Three kinds of request share one path: a new type, a new note or a new address. The handler
 * tells them apart by the key that is present.
 */
const changedInfo = z.union([
  fields({ order_id: idField, type: z.literal([0, 1, 2, 3]) }),
  fields({ order_id: idField, note: z.string().nullable() }),
  fields({
    order_id: idField,
    address: z.string().optional(),
    addressId: id.optional(),
    addressName: z.string().optional(),
    latitude: z.number().optional(),
    longitude: z.number().optional(),
    provinceId: id.optional(),
  }),
]);

// Status changes

/** The statuses that may follow each status; the first is the usual next one. */
const steps: Record<'table' | 'taken', Record<number, number[]>> = {
  table: { 1: [2, 6], 2: [7, 6], 11: [12, 6], 12: [13, 6], 13: [7, 6], 7: [8, 6], 8: [6], 9: [6], 10: [5] },
  taken: { 1: [11, 6], 11: [12, 6], 12: [13, 6], 13: [2, 6], 2: [3, 6], 3: [4, 5, 6], 4: [5, 6] },
};
/**
 * Status 4 is left out unless the order has type 1: from status 3, type 1 may go to 4, 5 or 6, and
 * type 0 to 5 or 6. A status without an entry has no next steps.
 */
export const nextStatuses = ({ type, status_id }: OrderRecord) =>
  (steps[type >= 2 ? 'table' : 'taken'][status_id] ?? []).filter((next) => next !== 4 || type === 1);

/** Everybody who takes orders may cancel new ones. Later that needs the right, and paid orders can't be cancelled. */
function refusalOfCancelling({ type, status_id, receipt }: OrderRecord, { permission }: Person): string | undefined {
  if (receipt) return 'Đơn hàng đã thu tiền, không thể huỷ';
  // Status 2 is early for types 2 and 3 because it directly follows status 1 there. For types 0
  // and 1 it comes after 11, 12 and 13, so the advanced right is needed by then.
  const isEarly = status_id === 1 || (status_id === 2 && type >= 2);
  const mayCancel =
    permission.includes('staff.order.advanced.cancel_order') || (isEarly && permission.includes('staff.order.create'));
  return mayCancel ? undefined : 'Bạn không có quyền huỷ đơn hàng này';
}

/**
 * The step itself is checked first, and the conditions of the target status after it: 6 needs the
 * right to cancel, 5 a receipt, and 7 a table. Returns the message to show, or undefined if the
 * step may be taken.
 */
function refusalOfStep(order: OrderRecord, next: number, by: Person): string | undefined {
  if (!nextStatuses(order).includes(next)) return 'Không thể chuyển đơn sang trạng thái này';
  if (next === 6) return refusalOfCancelling(order, by);
  if (next === 5 && !order.receipt) return 'Đơn hàng chưa được thanh toán';
  if (next === 7 && !order.table_ids.length) return 'Đơn hàng chưa có bàn';
  return undefined;
}

/** Acts for the cashier at the counter, who starts billing a few seconds after the request. */
async function startBilling(order: OrderRecord) {
  // With `ref: false` the pending timer doesn't keep the process alive, for example at the end of
  // a test run.
  await wait(5000, undefined, { ref: false });
  // The order may have been cancelled during the wait, and must not be brought back to billing.
  if (order.status_id !== 8) return;
  order.status_id = 9;
  // No person is recorded, since nobody's request caused this step.
  record(order, null, 'UPDATE_ORDER_STATUS', { status_from: 8, status_to: 9 });
  pushTo(
    people.value.filter(({ permission }) => permission.includes('staff.order.create')),
    {
      title: `Đơn ${order.code}`,
      body: 'Thu ngân đang thanh toán',
      additionalData: { target_type: 3, target_id: order.id },
    },
  );
}

/** Changes the order's type, and clears what orders of the new type don't have. */
function changeType(order: OrderRecord, type: OrderRecord['type']): void {
  // From type 1 to type 3, an order loses its address, shipping price and booking time. From type
  // 2 to type 0 it loses its tables and slot but keeps the booking time.
  order.type = type;
  if (type < 2) Object.assign(order, { table_ids: [], slot: null });
  if (type !== 1) Object.assign(order, { address: null, price_ship: 0 });
  if (type === 3) order.booking_time = null;
}

/**
 * Sets the status without checking it, so callers must have made sure that the step is allowed.
 * Billing isn't awaited: the request would otherwise take five seconds to answer.
 */
export function moveOn(order: OrderRecord, status: number): void {
  order.status_id = status;
  if (status === 8) void startBilling(order);
}

/**
 * Overwrites all of the guest's choices, so a missing `selling_unit_count` becomes 0 and an empty
 * note null. The new `updated_at` makes older copies of the line out of date, which `updateOrder`
 * relies on.
 */
const apply = (line: OrderLine, { has_extra, selling_unit_count = 0, ...facts }: z.infer<z.ZodObject<typeof choice>>) =>
  Object.assign(line, {
    quantity: facts.quantity,
    note: facts.note || null,
    extra_id: has_extra,
    selling_unit_count,
    updated_at: changeStamp(),
  });
/**
 * `newLines` may return more than one line for a dish. The note, the extra and the count go to the
 * first; the others stay as they were made.
 */
const toLines = ({ id: product_id, ...chosen }: z.infer<typeof cart>[number]) => {
  const lines = newLines({ product_id, quantity: chosen.quantity });
  apply(lines[0]!, chosen);
  return lines;
};
/**
 * Leaves out lines that belong to a parent line, so the history names a combo once and not its
 * dishes.
 */
const named = (lines: OrderLine[]) =>
  lines
    .filter(({ parent_id }) => !parent_id)
    .map(({ product_id, quantity: count }) => ({ name: dish(product_id)?.name, quantity: count }));

/**
 * Rounds each line and not the total, so that the sum agrees with the line prices shown. Two lines
 * of 1.5 × 99,999 give 149,999 each and 299,998 together; rounding once would give 299,997.
 */
const sum = (lines: { product_id: number; quantity: number }[]) =>
  lines.reduce((total, line) => total + Math.round(linePrice(line) * line.quantity), 0);

/** Four fields in base64, followed by four random characters. */
const isTableCode = (text: string) => /^\d+%\d+%[^%]+%\d*$/.test(Buffer.from(text.slice(0, -4), 'base64').toString());

type Place = { restaurant_id: number; product: { id: number }[]; qr_code_data?: string };

/** Why the order can't be taken at this restaurant and table; undefined if it can. */
function refusalOfPlace({ restaurant_id, product, qr_code_data }: Place, table_ids: number[], by: Person) {
  // The checks run from the restaurant to the dishes, the tables and the code, and the first
  // failure gives the message. An empty table list passes, as for orders without a table.
  if (!worksAt(by, restaurant_id)) return 'Bạn không làm việc ở nhà hàng này';
  const isSold = ({ id }: { id: number }) => dish(id)?.restaurant_ids.includes(restaurant_id);
  if (!product.every(isSold)) return 'Nhà hàng không bán món này';
  const own = tables.value.filter((table) => restaurantOf(table) === restaurant_id).map((table) => table.id);
  if (!table_ids.every((table) => own.includes(table))) return 'Không tìm thấy bàn';
  return qr_code_data && !isTableCode(qr_code_data) ? 'Mã QR của bàn không hợp lệ' : undefined;
}

export default function ordersService(app: Hono) {
  const path = '/fnb/v1/staff/order';
  const missing = (c: Context) => refuse(c, 'Không tìm thấy đơn hàng', 404);

  app.get(`${path}/getOrderList`, (c) => {
    // With an id this path returns one full order, and the filters and paging below don't apply.
    if (c.req.query('id')) {
      const order = findOrder(queryOf(c, fields({ id: idField })).id);
      return order ? ok(c, orderFull(order)) : missing(c);
    }
    const { restaurantId, type, status, page } = queryOf(
      c,
      fields({ restaurantId: idField, type: csv, status: csv.optional(), page: idField }),
    );
    // `filter` makes a new array, so sorting it leaves the shared list in its own order.
    const found = orders.value
      .filter((order) => order.restaurant_id === restaurantId && numbers(type).includes(order.type))
      .filter((order) => !status || numbers(status).includes(order.status_id))
      .sort((a, b) => (a.created_at < b.created_at ? 1 : -1));
    // An empty result still has one page. With 41 orders there are 5 pages, and page 5 takes
    // positions 40 to 49, which hold a single order; a page beyond that is empty.
    const last_page = Math.max(1, Math.ceil(found.length / 10));
    const pagination = { current_page: page, last_page, total: found.length };
    return ok(c, found.slice((page - 1) * 10, page * 10).map(orderRow), { pagination });
  });

  app.get(`${path}/getOrderHistory`, (c) => {
    const { order_id, page, limit } = queryOf(c, fields({ order_id: idField, page: idField, limit: idField }));
    const order = findOrder(order_id);
    return order ? ok(c, order.history.slice((page - 1) * limit, page * limit)) : missing(c);
  });

  app.get(`${path}/countNewOrder`, (c) => {
    const { restaurant_id, type } = queryOf(c, fields({ restaurant_id: idField, type: csv }));
    const isNew = (order: OrderRecord) =>
      order.restaurant_id === restaurant_id && order.status_id === 1 && numbers(type).includes(order.type);
    return ok(c, { count: orders.value.filter(isNew).length });
  });

  app.get(`${path}/getPaymentMethods`, (c) => ok(c, paymentMethods));

  // All refusals come before `newOrder`, so a refused request leaves no order and no history
  // behind.
  app.post(`${path}/createOrder`, async (c) => {
    const body = await bodyOf(c, newOrderFields);
    if (!body.product.every((line) => dish(line.id))) return refuse(c, 'Món không còn trong thực đơn');
    const table_ids = 'table' in body ? body.table : [];
    const refusal = refusalOfPlace(body, table_ids, me(c));
    if (refusal) return refuse(c, refusal);
    // Tables that are inactive or have an order now. This stops type 3, whose guests sit down at
    // once, but not type 2, which books a table for a given time.
    const taken = tables.value.filter((table) => table_ids.includes(table.id) && (table.inactive || orderAt(table)));
    if (body.type === 3 && taken.length) return refuse(c, `Bàn ${taken[0]!.name} đang được phục vụ`);
    const order = newOrder({
      type: body.type,
      restaurant_id: body.restaurant_id,
      // Guests who order at a table are already there.
      status_id: body.type === 3 ? 7 : 1,
      customer_id: body.customer_id,
      note: body.note || null,
      table_ids,
      slot: 'slot' in body ? body.slot : null,
      booking_time: 'date' in body ? `${body.date} ${body.time}` : null,
      qr_code_data: body.qr_code_data ?? null,
      ...('address' in body && {
        address: body.address,
        address_id: body.address_id ?? null,
        address_name: body.address_name ?? null,
        latitude: body.latitude ?? null,
        longitude: body.longitude ?? null,
        province_id: body.province_id ?? null,
      }),
      price_ship: body.type === 1 ? 25000 : 0,
      lines: body.product.flatMap(toLines),
    });
    orders.value.push(order);
    record(order, me(c), 'CREATE_ORDER', { items: named(order.lines) });
    return ok(c, order.id, { message: 'Tạo đơn thành công' });
  });

  app.post(`${path}/previewOrderAmount`, async (c) => {
    const { product } = await bodyOf(c, fields({ product: cart.min(1) }));
    // Both the total and the line prices below come from `sum`, so they round alike and add up.
    const price_original = sum(product.map((line) => ({ product_id: line.id, quantity: line.quantity })));
    return ok(c, {
      products: product.map((line) => ({
        product_id: line.id,
        name: dish(line.id)?.name,
        quantity: line.quantity,
        unit: dish(line.id)?.product_unit.name,
        // One unit's price, then the whole line's.
        discount_price: linePrice({ product_id: line.id }),
        price: sum([{ product_id: line.id, quantity: line.quantity }]),
      })),
      price_original,
      total_vat_export_fee: 0,
      price_ship: 0,
      total_price: price_original,
    });
  });

  app.get(`${path}/calculateOrderAmount`, (c) => {
    const { order_id, ...others } = c.req.query();
    const order = findOrder(checked(idField, order_id));
    if (!order) return missing(c);
    const products: Record<string, string>[] = [];
    for (const [name, value] of Object.entries(others)) {
      // Turns names such as product[0][id] and product[0][quantity] into one object for each
      // index. Names of any other form give no index, and the request is refused.
      const [, index, field] = /^product\[(\d+)\]\[(id|quantity)\]$/.exec(name) ?? [];
      if (!index || !field) return refuse(c, `Yêu cầu không hợp lệ: ${name}`);
      (products[Number(index)] ??= {})[field] = value;
    }
    const lines = checked(z.array(fields({ id: idField, quantity: z.coerce.number().nonnegative() })), products);
    // The app also sends the dishes of a combo, which the combo's price covers.
    for (const part of order.lines.filter(({ parent_id, status }) => parent_id && status !== 6)) {
      const place = lines.findIndex((line) => line.id === part.product_id && line.quantity === part.quantity);
      if (place >= 0) lines.splice(place, 1);
    }
    const priceOriginal = sum(lines.map((line) => ({ product_id: line.id, quantity: line.quantity })));
    // The dishes come from the request, but shipping and discounts from the stored order.
    // Discounts larger than the rest give a total of 0, not a negative one: 100,000 + 25,000 -
    // 150,000 becomes 0.
    const { price_ship, discount_coupon, discount_membership } = amounts(order);
    return c.json({
      priceOriginal,
      priceShip: price_ship,
      codCommissionFee: 0,
      discountCoupon: discount_coupon,
      couponCustomer: null,
      discountMembership: discount_membership,
      totalVatExportFee: 0,
      totalPrice: Math.max(0, priceOriginal + price_ship - discount_coupon - discount_membership),
    });
  });

  // Changes lines one by one. A line that can't be matched doesn't stop the rest: its id is
  // reported in `orderDetailNotUpdate`, and the answer includes the whole order so that the app
  // can show the current state.
  app.post(`${path}/updateOrder`, async (c) => {
    const body = await bodyOf(c, changedOrder);
    const order = findOrder(body.order_id);
    if (!order) return missing(c);
    if (order.receipt || order.status_id === 6) return refuse(c, 'Đơn hàng đã đóng');
    const orderDetailNotUpdate: number[] = [];
    const items: object[] = [];
    for (const change of body.order_detail) {
      const name = dish(change.product_id)?.name;
      if (!name) return refuse(c, 'Món không còn trong thực đơn');
      if (change.id === null) {
        // `toLines` expects the dish's id under `id`, which is null in a new line, so it is
        // replaced by `product_id`.
        order.lines.push(...toLines({ ...change, id: change.product_id }));
        items.push({ name, quantity_from: 0, quantity: change.quantity });
        continue;
      }
      const line = order.lines.find((each) => each.id === change.id);
      // The kitchen or another phone has changed the line since.
      if (!line || line.updated_at !== change.updated_at || line.status === 6) {
        orderDetailNotUpdate.push(change.id);
        continue;
      }
      items.push({ name, quantity_from: line.quantity, quantity: change.reason_cancel ? 0 : change.quantity });
      // Cancelled lines stay in the order with status 6 and the reason. The parts of a combo are
      // cancelled together with it.
      if (change.reason_cancel)
        for (const each of order.lines.filter((one) => one === line || one.parent_id === line.id))
          Object.assign(each, { status: 6, reason_cancel: change.reason_cancel, updated_at: changeStamp() });
      else {
        // Parts must be scaled before `apply` overwrites the line's quantity, which is the
        // divisor. When 2 combos with 4 pieces of a part become 3, the part becomes 4 × 3 / 2 = 6;
        // after `apply` it would be 4 × 3 / 3 and stay at 4.
        for (const part of order.lines.filter(({ parent_id }) => parent_id === line.id))
          Object.assign(part, {
            quantity: (part.quantity * change.quantity) / line.quantity,
            updated_at: changeStamp(),
          });
        apply(line, change);
      }
    }
    // The booking time changes if both parts are sent. Slot 0 counts as a value, and an empty
    // table list removes the tables, while a missing field leaves things as they are.
    if (body.date && body.time) order.booking_time = `${body.date} ${body.time}`;
    if (body.slot !== undefined) order.slot = body.slot;
    if (body.table) order.table_ids = body.table;
    record(order, me(c), 'UPDATE_ORDER', { items });
    return ok(c, { order: orderFull(order), orderDetailNotUpdate }, { message: 'Cập nhật đơn thành công' });
  });

  /** Adds a path whose requests change one order and get no data back. */
  const change = <Body extends { order_id: number }>(
    name: string,
    read: (c: Context) => Promise<Body>,
    /** Returns the reason if it refuses the change. */
    work: (order: OrderRecord, body: Body, c: Context) => string | void | Promise<string | void>,
  ) =>
    app.post(name, async (c) => {
      const body = await read(c);
      const order = findOrder(body.order_id);
      if (!order) return missing(c);
      // A returned text means refusal, so `work` has to return it before it changes the order.
      // Awaiting the result allows both plain and async functions.
      const refusal = await work(order, body, c);
      return refusal ? refuse(c, refusal) : ok(c, null, { message: 'Thao tác thành công' });
    });
  const json =
    <T>(schema: z.ZodType<T>) =>
    (c: Context) =>
      bodyOf(c, schema);

  change(`${path}/updateOrderInfo`, json(changedInfo), (order, body, c) => {
    // A new address replaces the old one as a whole: parts that weren't sent become null, so that
    // old coordinates don't remain beside a new street. A request with an empty or missing address
    // is refused before anything is recorded.
    if ('type' in body) changeType(order, body.type);
    else if ('note' in body) order.note = body.note || null;
    else if (body.address)
      Object.assign(order, {
        address: body.address,
        address_id: body.addressId ?? null,
        address_name: body.addressName ?? null,
        latitude: body.latitude ?? null,
        longitude: body.longitude ?? null,
        province_id: body.provinceId ?? null,
      });
    else return 'Không có thay đổi';
    // Drops `order_id` by its position, so it has to stay the first key in each shape of
    // `changedInfo`.
    record(order, me(c), 'UPDATE_ORDER_INFO', { changed_fields: Object.keys(body).slice(1) });
  });

  change(
    `${path}/updateCustomerInfo`,
    json(fields({ order_id: idField, customer_id: id.nullable() })),
    (order, { customer_id }, c) => {
      const name = (sought: number | null) => customers.value.find((each) => each.id === sought)?.full_name;
      if (customer_id && !name(customer_id)) return 'Không tìm thấy khách hàng';
      // Recorded before the assignment below, while `order.customer_id` still names the previous
      // customer.
      record(order, me(c), customer_id ? 'UPDATE_CUSTOMER_INFO' : 'REMOVE_ORDER_CUSTOMER', {
        customer_from: name(order.customer_id),
        customer_to: name(customer_id),
      });
      order.customer_id = customer_id;
      // Promotions and the coupon go when the customer is removed, but stay when one customer
      // replaces another.
      if (!customer_id) Object.assign(order, { promotion_ids: [], discount_coupon: 0 });
    },
  );

  change(
    `${path}/updateTable`,
    json(fields({ order_id: idField, table: z.array(id).min(1) })),
    (order, { table }, c) => {
      // The order's own tables don't count as taken, so a request may keep some of them and add
      // others.
      const taken = tables.value.find((each) => {
        const other = table.includes(each.id) && orderAt(each);
        return other && other !== order;
      });
      if (taken) return `Bàn ${taken.name} đang có đơn khác`;
      const names = (ids: number[]) =>
        tables.value
          .filter((each) => ids.includes(each.id))
          .map(({ name }) => name)
          .join(', ');
      record(order, me(c), 'UPDATE_TABLE', { table_from: names(order.table_ids), table_to: names(table) });
      order.table_ids = table;
    },
  );

  change(
    `${path}/updateOrderStatus`,
    json(fields({ order_id: idField, status_id: id, type: z.literal(2), reason: z.string().trim().min(1).optional() })),
    (order, { status_id, reason }, c) => {
      const refusal = refusalOfStep(order, status_id, me(c));
      if (refusal) return refusal;
      // Has to come before `moveOn`, which overwrites the status that is recorded as
      // `status_from`.
      record(order, me(c), 'UPDATE_ORDER_STATUS', { status_from: order.status_id, status_to: status_id, reason });
      moveOn(order, status_id);
    },
  );

  change(`${path}/confirmOrderInfo`, json(onlyOrder), (order, _, c) => {
    if (order.status_id !== 1) return 'Đơn hàng đã được xác nhận';
    // From status 1 the usual next one is 2 for types 2 and 3, and 11 for types 0 and 1. Neither
    // has a further condition in `refusalOfStep`, so it isn't called here.
    moveOn(order, nextStatuses(order)[0]!);
    record(order, me(c), 'CONFIRM_ORDER_INFO');
  });

  // Receipts and printing

  app.get('/fnb/v1/admin/order/getReceiptDetail', (c) => {
    const order = findOrder(queryOf(c, onlyOrder).order_id);
    if (!order?.receipt) return refuse(c, 'Đơn hàng chưa có hoá đơn', 404);
    // The last payment names the cashier; without payments the answer has null.
    const name = order.payments.at(-1)?.created_by_name;
    return ok(c, {
      ...order.receipt,
      total_amount: amounts(order).total_price,
      cashier: name ? { name } : null,
      payments: order.payments,
    });
  });
  const printing = '/fnb/v1/mobile/velmStaff/order';
  app.post(`${printing}/printBill`, async (c) => {
    // The printing paths take the order's id as text, unlike the paths above, and pass it to the
    // lookup unchanged.
    const { order_id } = await bodyOf(c, fields({ order_id: z.string(), qr_include_amount: z.literal([0, 1]) }));
    return findOrder(order_id) ? ok(c, null, { message: 'Đã gửi lệnh in phiếu tạm tính' }) : missing(c);
  });
  app.post(`${printing}/printReceipt`, async (c) => {
    // An unknown order and an order without a receipt get the same answer, in an error format of
    // its own.
    const receipt = findOrder((await bodyOf(c, fields({ order_id: z.string() }))).order_id)?.receipt;
    if (!receipt) return c.json({ error: { message: 'Đơn hàng chưa có hoá đơn' } }, 400);
    // Counted before answering, so the returned receipt includes this print.
    receipt.printed_receipt_count++;
    return ok(c, { receipt }, { message: 'Đã gửi lệnh in hoá đơn' });
  });
}
