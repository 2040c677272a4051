/*
 * Serves the staff routes that take dish lines through the kitchen: requesting preparation,
 * listing the kitchen's work, changing status, cancelling, and moving dishes to another order.
 * Handlers find lines in the shared orders and change them in place, then write a record on the
 * order. Status changes made through move or by cancelling also push a message to kitchen and
 * waiters, while a request for preparation goes to the kitchen alone. Checks come before the first
 * change, so a refused request leaves the orders as they were. Transfers also keep their answers
 * by request id, so that a repeat gets the first answer back.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { held } from '../held';
import { kitchenGroup } from '../orderAnswers';
import {
  changeStamp,
  dish,
  linePrice,
  newId,
  newLines,
  newOrder,
  order as findOrder,
  type OrderLine,
  type OrderRecord,
  orders,
  record,
  tables,
  timeText,
} from '../data/orders';
import { people, type Person, worksAt } from '../data/people';
import { pushTo } from '../push';
import { bodyOf, dayField, fields, idField, queryOf } from '../requests';
import { me } from '../session';

const tellNew = (order: OrderRecord, lines: OrderLine[]) =>
  pushTo(kitchen(), {
    title: `Món mới: ${place(order)}`,
    body: lines.map(({ product_id, quantity }) => `${quantity} ${dish(product_id)?.name}`).join(', '),
    sound: 'new_request_process.mp3',
    additionalData: { target_type: 8, target_id: order.id },
  });

/** The statuses that may follow each kitchen status of a dish line. */
const steps: Record<number, number[]> = { 1: [2, 6], 2: [3, 6], 3: [4, 6, 7], 4: [5, 6], 5: [6], 7: [3, 4, 6] };

/** A dish that needs no preparation can be served as soon as it is requested. */
const mayBecome = ({ status, product_id }: OrderLine, next: number) =>
  steps[status]?.includes(next) || (status === 2 && next === 5 && !dish(product_id)?.need_to_be_processed);

/**
 * Names follow the order of the tables list, not of table_ids. An order without tables gives an
 * empty string, which place and the transfer route test for as falsy.
 */
const tableNames = ({ table_ids }: OrderRecord) =>
  tables.value
    .filter(({ id }) => table_ids.includes(id))
    .map(({ name }) => name)
    .join(', ');
const place = (order: OrderRecord) => {
  const names = tableNames(order);
  return names ? `Bàn ${names}` : `Đơn ${order.code}`;
};

/**
 * A function rather than a fixed list, so each push goes to the people held at that moment.
 */
const kitchen = () => people.value.filter(({ roleList }) => roleList.some((role) => role.responsible_department === 1));
const waiters = () => people.value.filter(({ permission }) => permission.includes('staff.order.create'));

/**
 * Statuses without an entry here, such as 2, get the general wording in tellStatus.
 */
const statusTexts: Record<number, string> = {
  3: 'đang chế biến',
  4: 'đã xong',
  5: 'đã lên món',
  6: 'đã huỷ',
  7: 'chờ ráp và kiểm',
};

/** Sends a push to the kitchen and the waiters, even to the person who made the change, as the real service does. */
function tellStatus(order: OrderRecord, lines: OrderLine[], status: number): void {
  const names = lines.map(({ product_id }) => dish(product_id)?.name).join(', ');
  // The Set gives one push to a person who belongs to both groups; it works because both filters
  // pass on the same Person objects.
  pushTo([...new Set([...kitchen(), ...waiters()])], {
    title: place(order),
    body: `${names} ${statusTexts[status] ?? 'đổi trạng thái'}`,
    sound: 'default_sound.mp3',
    additionalData: {
      target_type: 9,
      target_id: order.id,
      order_detail_status: status,
      order_detail_id: lines[0]?.id,
    },
  });
}

/**
 * Searches through all orders, because some requests name a line without its order. It returns the
 * stored objects themselves, so a caller's change to the line changes the order.
 */
function findLine(id: number): { order: OrderRecord; line: OrderLine } | undefined {
  for (const order of orders.value) {
    const line = order.lines.find((each) => each.id === id);
    if (line) return { order, line };
  }
  return undefined;
}

/**
 * Applies the status without checking it; the caller decides beforehand whether the step is
 * allowed.
 */
function setStatus(lines: OrderLine[], status: number): void {
  for (const line of lines) Object.assign(line, { status, updated_at: changeStamp() });
}

/**
 * The shared path for a status change: update the lines, record the change, then push it. The
 * lines must belong to the order, and by is null when no staff member is known, as with the
 * kitchen board route.
 */
function move(order: OrderRecord, lines: OrderLine[], status: number, by: Person | null): void {
  // Read before setStatus, which overwrites the old status in the same objects.
  const [status_from] = lines.map((line) => line.status);
  setStatus(lines, status);
  record(order, by, lines.length > 1 ? 'CHANGE_LIST_ORDER_DETAIL_STATUS' : 'CHANGE_ORDER_DETAIL_STATUS', {
    status_from,
    status_to: status,
    items: lines.map(({ product_id, quantity }) => ({ name: dish(product_id)?.name, quantity })),
  });
  tellStatus(order, lines, status);
}

/**
 * The codes here are also the ones the transfer route accepts, and is_free_text decides there
 * whether reason_text must be present or absent.
 */
const reasons = [
  { code: 'GUEST_MOVED', name: 'Khách đổi bàn', is_free_text: false },
  { code: 'WRONG_TABLE', name: 'Gọi nhầm bàn', is_free_text: false },
  { code: 'OTHER', name: 'Lý do khác', is_free_text: true },
];
/** The answer to each request for moving dishes: if the request is repeated, they must not move again. */
const transfers = held(() => new Map<string, object>());

export default function kitchenService(app: Hono) {
  const path = '/fnb/v1/staff/order';
  const id = z.number().int();
  const missing = (c: Context) => refuse(c, 'Không tìm thấy món', 404);
  // A refusal sent as an ordinary JSON body with Hono's default status 200, so the client has to
  // read success or result to notice it.
  const refused = (c: Context, message: string) => c.json({ success: false, result: false, message });

  app.post(`${path}/requestProcess`, async (c) => {
    const order = findOrder((await bodyOf(c, fields({ order_id: idField }))).order_id);
    if (!order) return missing(c);
    // The required order status depends on the type: an order of type 3 must be at 7, one of type
    // 1 at 2.
    if (order.status_id !== (order.type >= 2 ? 7 : 2)) return refuse(c, 'Đơn hàng chưa thể gửi bếp');
    const added = order.lines.filter(({ status }) => status === 1);
    if (!added.length) return refuse(c, 'Không có món mới');
    setStatus(added, 2);
    // getRequestProcessProductList sorts by this time.
    for (const line of added) line.process_requested_at = timeText();
    // Child lines change status along with the rest, but the record and the push name just the
    // top-level dishes.
    const ordered = added.filter(({ parent_id }) => !parent_id);
    const items = ordered.map(({ product_id, quantity }) => ({ name: dish(product_id)?.name, quantity }));
    record(order, me(c), 'REQUEST_PROCESS', { items });
    tellNew(order, ordered);
    return ok(c, null, { message: 'Đã gửi bếp' });
  });

  app.get(`${path}/getRequestProcessProductList`, (c) => {
    // The status list is single digits split by commas: "2,3" becomes [2, 3], while "2," or an
    // empty value doesn't match.
    const { status } = queryOf(c, fields({ status: z.string().regex(/^\d(,\d)*$/), type: z.literal('1') }));
    const wanted = status.split(',').map(Number);
    const open = orders.value.filter(
      ({ restaurant_id, status_id }) => worksAt(me(c), restaurant_id) && status_id !== 5 && status_id !== 6,
    );
    const groups = open.flatMap((order) => kitchenGroup(order, (line) => wanted.includes(line.status)));
    // A group counts as old as its earliest requested line, so the longest waiting comes first.
    // Times are compared as text, and a line without a time gets '9', which sorts behind times
    // that begin with a smaller digit.
    const since = ({ order_details = [] }: (typeof groups)[number]) =>
      order_details.map(({ process_requested_at }) => process_requested_at ?? '9').sort()[0]!;
    return ok(
      c,
      groups.sort((a, b) => since(a).localeCompare(since(b))),
    );
  });

  app.post(`${path}/changeOrderDetailStatus`, async (c) => {
    const body = await bodyOf(c, fields({ order_detail_id: idField, status: id }));
    const found = findLine(body.order_detail_id);
    if (!found) return missing(c);
    // Unlike the list route, this one uses mayBecome, so a dish without preparation can go
    // straight from 2 to 5.
    if (!mayBecome(found.line, body.status)) return refuse(c, 'Món đã đổi trạng thái');
    move(found.order, [found.line], body.status, me(c));
    return ok(c, null, { message: 'Cập nhật món thành công' });
  });

  app.post(`${path}/changeListOrderDetailStatus`, async (c) => {
    const body = await bodyOf(
      c,
      fields({ order_id: idField, order_detail_ids: z.array(idField).min(1), status: id, type: z.literal('1') }),
    );
    const order = findOrder(body.order_id);
    const lines = order?.lines.filter((line) => body.order_detail_ids.includes(line.id)) ?? [];
    // Comparing with the Set's size lets repeated ids through but not unknown ones: [7, 7, 9]
    // needs two lines found, and if 9 belongs to another order just one is found and the request
    // is refused.
    if (!order || lines.length !== new Set(body.order_detail_ids).size) return missing(c);
    // One line that can't take the step refuses the whole list, before any line has changed.
    if (!lines.every((line) => steps[line.status]?.includes(body.status))) return refused(c, 'Món đã đổi trạng thái');
    move(order, lines, body.status, me(c));
    const next_list = kitchenGroup(order, (line) => lines.includes(line));
    return ok(c, { next_list }, { success: true, result: true });
  });

  app.post(`${path}/syncLocalDoneItems`, async (c) => {
    const { order_detail_ids } = await bodyOf(
      c,
      fields({ order_detail_ids: z.array(idField).min(1), restaurant_ids: z.array(id).min(1), date: dayField }),
    );
    // Dishes that another phone has finished or cancelled count as done, too: the phone must not send them again.
    const found = order_detail_ids.map(findLine).filter((each) => each !== undefined);
    // Lines at 3 go to 4 one by one, each with its own record and push. An id given twice moves
    // once, because the second pass already sees status 4.
    for (const { order, line } of found) if (line.status === 3) move(order, [line], 4, me(c));
    return ok(c, { local_dones: found.map(({ line }) => line.id) });
  });

  app.post(`${path}/cancelOrderDetail`, async (c) => {
    const body = await bodyOf(c, fields({ order_detail_id: idField, reason_cancel: z.string().trim().min(1) }));
    const found = findLine(body.order_detail_id);
    if (!found) return missing(c);
    const { order, line } = found;
    // No look at steps is needed: each status listed there can lead to 6, so 6 itself is the one
    // case to refuse.
    if (line.status === 6) return refused(c, 'Món đã được huỷ trước đó');
    // Child lines are cancelled with their parent; the record and the push name the parent alone.
    const lines = order.lines.filter((each) => each === line || each.parent_id === line.id);
    setStatus(lines, 6);
    for (const each of lines) each.reason_cancel = body.reason_cancel;
    record(order, me(c), 'CANCEL_ORDER_DETAIL', {
      reason: body.reason_cancel,
      items: [{ name: dish(line.product_id)?.name, quantity: line.quantity }],
    });
    tellStatus(order, [line], 6);
    return ok(c, null, { success: true, result: true, message: 'Huỷ món thành công' });
  });

  app.get(`${path}/getTransferReasons`, (c) => {
    queryOf(c, fields({ channel: z.literal('STAFF') }));
    return ok(c, reasons);
  });

  app.post(`${path}/transferOrderDetail`, async (c) => {
    const body = await bodyOf(
      c,
      fields({
        request_id: z.guid(),
        from_order_id: id,
        to_order_id: id,
        reason_code: z.enum(reasons.map(({ code }) => code)),
        reason_text: z.string().trim().min(1).optional(),
        items: z.array(fields({ order_detail_id: id, quantity: z.number().positive() })).min(1),
      }),
    );
    if (!me(c).permission.includes('staff.order.advanced.transfer_order_detail'))
      return refuse(c, 'Bạn không có quyền chuyển món', 403);
    // Looked up before the orders are checked: after a full transfer the line has left the source
    // order, so a repeat would otherwise be refused as changed.
    const answered = transfers.value.get(body.request_id);
    if (answered) return ok(c, answered);
    const [from, to] = [findOrder(body.from_order_id), findOrder(body.to_order_id)];
    if (!from || !to || from === to) return refuse(c, 'Không tìm thấy đơn hàng', 404);
    if ([from, to].some(({ type, status_id, receipt }) => type < 2 || receipt || [5, 6, 8, 9, 10].includes(status_id)))
      return refuse(c, 'Đơn hàng không thể chuyển món');
    const reason = reasons.find(({ code }) => code === body.reason_code)!;
    // The text must be present exactly when the reason calls for it: OTHER without text is
    // refused, and so is WRONG_TABLE with text.
    if (reason.is_free_text !== !!body.reason_text) return refuse(c, 'Lý do không hợp lệ');
    const picked = body.items.map(({ order_detail_id, quantity }) => ({
      line: from.lines.find((each) => each.id === order_detail_id),
      quantity,
    }));
    // A child line can't be picked by itself, since it travels with its parent. The quantity may
    // equal the line's current quantity, which makes the transfer a full one.
    if (picked.some(({ line, quantity }) => !line || line.parent_id || line.status === 6 || quantity > line.quantity))
      return refuse(c, 'Món đã thay đổi, vui lòng tải lại');

    const moved = picked.map(({ line: source, quantity }) => {
      const line = source!;
      const is_partial = quantity < line.quantity;
      const parts = from.lines.filter((each) => each === line || each.parent_id === line.id);
      // Children are split in the same proportion as the dish. Taking 1 of 4 gives a share of
      // 0.25, so a child with quantity 8 sends 2 and keeps 6.
      const share = quantity / line.quantity;
      // A full move keeps the ids. A partial one needs new ids, as the old lines stay in the
      // source order and findLine relies on an id meaning one line. The map also lets copied
      // children point to their copied parent.
      const ids = new Map(parts.map((part) => [part.id, is_partial ? newId() : part.id]));
      // The copies must be made before the source quantities are reduced below, because both steps
      // calculate from the original part.quantity.
      to.lines.push(
        ...parts.map((part) => ({
          ...part,
          id: ids.get(part.id)!,
          parent_id: part.parent_id && ids.get(part.parent_id)!,
          quantity: part.quantity * share,
          updated_at: changeStamp(),
        })),
      );
      if (is_partial)
        for (const part of parts)
          Object.assign(part, { quantity: part.quantity - part.quantity * share, updated_at: changeStamp() });
      else from.lines = from.lines.filter((each) => !parts.includes(each));
      const product = dish(line.product_id);
      return {
        order_detail_id: ids.get(line.id),
        product_name: product?.name,
        quantity,
        unit_name: product?.product_unit.name,
        is_partial,
        amount: Math.round(linePrice(line) * quantity),
      };
    });
    const by = me(c);
    // Both orders store the same batch, so its batch_id links the outgoing entry with the incoming
    // one.
    const batch = {
      batch_id: newId(),
      transferred_at: timeText(),
      transferred_by_name: by.full_name,
      reason_display: body.reason_text ?? reason.name,
      lines: moved,
    };
    from.transferred_out.push({ ...batch, to_table_names: tableNames(to) || null, to_order_code: to.code });
    to.transferred_in.push({ ...batch, from_table_names: tableNames(from) || null, from_order_code: from.code });
    const items = moved.map(({ product_name: name, quantity }) => ({ name, quantity }));
    const facts = { items, table_from: tableNames(from), table_to: tableNames(to), reason: batch.reason_display };
    record(from, by, 'TRANSFER_ORDER_DETAIL_OUT', facts);
    record(to, by, 'TRANSFER_ORDER_DETAIL_IN', facts);
    // A ticket is made if at least one picked dish is between request and serving; dishes at 1 or
    // 5 alone give null. Moving a line doesn't change its status, so reading it here still works.
    const answer = {
      transferred: moved,
      kitchen_ticket: picked.some(({ line }) => [2, 3, 4, 7].includes(line!.status)) ? { id: newId() } : null,
      promo_sync: { from: { ok: true }, to: { ok: true } },
      from_order: { code: from.code },
      to_order: { code: to.code },
    };
    // Stored after the transfer has succeeded, so a refused request can be sent again with the
    // same id.
    transfers.value.set(body.request_id, answer);
    return ok(c, answer);
  });

  /** For tests: adds many open orders with 8 dishes each, half of them waiting. Each dish has its own note. */
  app.post('/local/kitchen/:orders', (c) => {
    const made = Array.from({ length: Number(c.req.param('orders')) }, (_, at) => {
      const lines = Array.from({ length: 8 }, (_line, i) => {
        // Products run from 1 to 30 and wrap round, and status alternates between 2 and 3: at 2
        // and i 1 give product 4 with status 3.
        const [line] = newLines({ product_id: ((at + i) % 30) + 1, status: 2 + (i % 2) });
        return { ...line!, note: `Số ${line!.id}`, process_requested_at: timeText(-at) };
      });
      return newOrder({ type: 3, status_id: 7, table_ids: [(at % 6) + 1], lines });
    });
    orders.value = [...orders.value, ...made];
    for (const order of made) {
      tellNew(order, order.lines);
      tellStatus(
        order,
        order.lines.filter(({ status }) => status === 3),
        3,
      );
    }
    return c.body(null, 204);
  });

  /** For tests: changes a dish's status like the board in the kitchen, which has its own app. */
  app.post('/local/kitchen/:line/:status', (c) => {
    const found = findLine(Number(c.req.param('line')));
    if (!found) return c.notFound();
    // Calls move directly, without consulting steps, and passes null because no staff member is
    // behind the change.
    move(found.order, [found.line], Number(c.req.param('status')), null);
    return c.body(null, 204);
  });
}
