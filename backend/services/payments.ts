/*
 * Takes money for orders and then manages the transfer payments that need checking: extra proof
 * photos, a verdict, corrected details, a repeated reading and a list. Collecting runs every check
 * before its first write, so a refused request leaves the order as it was. A payment's
 * `verification_status` ties the other routes together: 0 means waiting, another number is a
 * verdict, and undefined keeps the payment out of verification and its list.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { amounts, order as findOrder, orders, record, tables, timeText } from '../data/orders';
import {
  closeWhenPaid,
  collectingSession,
  findPayment,
  paymentMethods,
  photos as storedPhotos,
  readPhotos,
  storePhotos,
  takePayment,
} from '../data/payments';
import { isOn, type Person, restaurant } from '../data/people';
import { bodyOf, bodyWithPhotos, dayField, fields, idField, queryOf } from '../requests';
import { me } from '../session';

const amount = z.number().int().nonnegative();
const note = z.string().trim().min(1).max(500).optional();
const row = fields({
  payment_method_id: z.number().int(),
  received_amount: amount,
  total_amount: amount,
  tipped_amount: amount,
  returned_amount: amount,
  reduced_for_customer_amount: amount,
});
const text = z.string().trim().optional();
const correction = fields({
  payment_id: z.number().int(),
  amount: amount.optional(),
  receiver_bank: text,
  receiver_account: text,
  sender_name: text,
  transaction_code: text,
  transferred_at_text: text,
});

const may = (person: Person, permission: string) => person.permission.includes(permission);
const host = (c: Context) => new URL(c.req.url).origin;

export default function payments(app: Hono) {
  const path = '/fnb/v1/staff/payment';

  app.post(`${path}/collectMoney`, async (c) => {
    const by = me(c);
    const { body, photos } = await bodyWithPhotos(c, fields({ order_id: idField, payments: z.array(row).min(1) }));
    const order = findOrder(body.order_id);
    if (!order) return refuse(c, 'Không tìm thấy đơn hàng', 404);
    // Runs parallel to `body.payments`, as do the groups in `photos`: index `i` means the same
    // payment in all three. One unknown method refuses the whole request.
    const methods = body.payments.map((each) => paymentMethods.find(({ id }) => id === each.payment_method_id));
    if (methods.includes(undefined)) return refuse(c, 'Không có hình thức thanh toán này');
    const reconciles = isOn('enable_transfer_reconciliation');
    // Two permissions lead through the check below. `collects` allows all methods; `records` needs
    // reconciliation switched on and covers only methods that require proof, so one row without
    // that requirement turns the request into a 403.
    const collects = isOn('enable_staff_collect_money') && may(by, 'staff.order.common.collect_money');
    const records = reconciles && may(by, 'staff.order.common.record_transfer');
    if (!collects && !(records && methods.every((method) => method?.require_proof)))
      return refuse(c, 'Bạn không có quyền thu tiền', 403);
    // Orders of type 2 and up, with prepaid mode off, can be paid only in status 9. The rest can
    // be paid in any status but 1 and 6. A receipt blocks both kinds.
    const isAtTable = order.type >= 2 && !isOn('prepaid_mode_enabled');
    if (order.receipt || (isAtTable ? order.status_id !== 9 : [1, 6].includes(order.status_id)))
      return refuse(c, 'Đơn hàng chưa thể thanh toán');
    if (reconciles && methods.some((method, i) => method?.require_proof && !photos[i]?.length))
      return refuse(c, 'Thiếu ảnh minh chứng chuyển khoản');
    // A deposit can be half of an odd amount, but nobody can pay half a dong.
    const due = Math.round(amounts(order).remaining_amount);
    // Each row repeats the whole sum due, not its own share. For a due of 100,000 split into
    // 60,000 and 40,000, both rows carry a `total_amount` of 100,000. A row with an outdated sum
    // gets a 409 before anything is booked.
    if (body.payments.some(({ total_amount }) => total_amount !== due)) {
      const lastChange = order.history[0]?.action_type ?? '';
      const code = /REMOVE_(VOUCHER|ORDER_CUSTOMER)/.test(lastChange) ? 'RE_QUOTE' : undefined;
      return c.json({ message: 'Số tiền cần thu của đơn vừa thay đổi', code }, 409);
    }
    const total = (field: keyof z.infer<typeof row>) => body.payments.reduce((all, one) => all + one[field], 0);
    const [change, waived] = [total('returned_amount'), total('reduced_for_customer_amount')];
    // What counts towards the order: tips and change are taken off, and a waived sum counts as if
    // paid. With 110,000 received, 5,000 tipped and 10,000 returned, 95,000 is booked; so it is
    // with 90,000 received and 5,000 waived.
    const booked = total('received_amount') - total('tipped_amount') - change + waived;
    if (change && waived) return refuse(c, 'Không thể vừa trả lại tiền vừa giảm tiền');
    // A collector must settle exactly what is due. Someone who may only record transfers can book
    // a part, but it must be above zero and no more than the due amount.
    if (collects ? booked !== due : booked > due || booked <= 0) return refuse(c, 'Số tiền thu không khớp với đơn');

    for (const [i, each] of body.payments.entries()) {
      const payment = takePayment(order, by, each);
      collectingSession(by).payments.push(payment);
      if (photos[i]) {
        // The photos must be stored before `readPhotos` gets the payment, hence the await.
        await storePhotos(payment, photos[i], by, order, host(c));
        readPhotos(payment);
      }
    }
    // Runs after the loop so that all rows of a split payment are in place. The answer's `partial`
    // depends on it, as it tests whether the order now has a receipt.
    closeWhenPaid(order);
    // Logs the gross sum handed over, tips and change included: 110,000 in the example above, not
    // the 95,000 booked.
    record(order, by, 'STAFF_COLLECT_MONEY', {
      amount: body.payments.reduce((all, one) => all + one.received_amount, 0),
    });
    const { remaining_amount } = amounts(order);
    return ok(c, { partial: !order.receipt, remaining_amount }, { message: 'Thu tiền thành công' });
  });

  app.post(`${path}/addProof`, async (c) => {
    const { body, photos } = await bodyWithPhotos(c, fields({ payment_id: z.number().int() }));
    const found = findPayment(body.payment_id);
    if (!found) return refuse(c, 'Không tìm thấy khoản thanh toán', 404);
    const { payment, order } = found;
    const added = photos[0] ?? [];
    // Photos arrive grouped by payment. This request concerns a single payment, so exactly one
    // group that isn't empty is accepted.
    if (photos.length !== 1 || !added.length) return refuse(c, 'Thiếu ảnh minh chứng');
    if (payment.verification_status !== 0) return refuse(c, 'Khoản thanh toán đã được xác nhận');
    // The limit counts photos already stored: with three there, two more pass and three are
    // refused.
    if ((payment.proofs?.length ?? 0) + added.length > 5) return refuse(c, 'Tối đa 5 ảnh cho một khoản');
    await storePhotos(payment, added, me(c), order, host(c));
    readPhotos(payment);
    return ok(c, null);
  });

  app.post(`${path}/verifyTransfer`, async (c) => {
    const by = me(c);
    // The status decides what else is required: 1 can go without a note, 2 needs a verified amount
    // and a note, and 3 needs a note.
    const body = await bodyOf(
      c,
      z.discriminatedUnion('status', [
        fields({ payment_id: z.number().int(), status: z.literal(1), note }),
        fields({ payment_id: z.number().int(), status: z.literal(2), verified_amount: amount, note: note.unwrap() }),
        fields({ payment_id: z.number().int(), status: z.literal(3), note: note.unwrap() }),
      ]),
    );
    if (!may(by, 'staff.financial.management.verify_transfer')) return refuse(c, 'Bạn không có quyền xác nhận', 403);
    const found = findPayment(body.payment_id);
    if (!found || found.payment.verification_status === undefined) return refuse(c, 'Không tìm thấy khoản chuyển', 404);
    const { payment } = found;
    if (payment.created_by === by.id) return refuse(c, 'Người thu không tự xác nhận khoản của mình', 403);
    // Changing an earlier verdict takes a reason. This matters only for status 1, since the schema
    // already demands a note for the other two.
    if (payment.verification_status !== 0 && !body.note) return refuse(c, 'Thiếu lý do sửa');
    // A new verdict replaces the previous one completely: going from status 2 to 1 resets
    // `verified_amount` to null. Only the logs grow, by one entry per verdict.
    Object.assign(payment, {
      verification_status: body.status,
      verified_amount: 'verified_amount' in body ? body.verified_amount : null,
      verification_note: body.note ?? null,
      verified_at: timeText(),
      verified_by_name: by.full_name,
      verification_logs: [...(payment.verification_logs ?? []), { user_name: by.full_name }],
    });
    return ok(c, null);
  });

  app.post(`${path}/updateTransferInfo`, async (c) => {
    const { payment_id, ...changes } = await bodyOf(c, correction);
    const payment = findPayment(payment_id)?.payment;
    if (payment?.transfer_info?.status !== 'done') return refuse(c, 'Ảnh chưa được bóc tách');
    // `Object.assign` returns its target, so `info` is the stored object itself and the two lines
    // below change the payment too.
    const info = Object.assign(payment.transfer_info, changes);
    // The set keeps a field's name once, however often it is corrected.
    info.edited_fields = [...new Set([...(info.edited_fields ?? []), ...Object.keys(changes)])];
    // Worked out again on every correction, even one that leaves the amount alone. `Number` lets a
    // numeric string equal a number.
    info.amount_mismatch = Number(info.amount) !== Number(payment.received_amount);
    return ok(c, { payment });
  });

  app.post(`${path}/retryExtraction`, async (c) => {
    const payment = findPayment((await bodyOf(c, fields({ payment_id: z.number().int() }))).payment_id)?.payment;
    if (payment?.transfer_info?.status !== 'failed') return refuse(c, 'Không có lần bóc tách nào bị lỗi');
    readPhotos(payment);
    return ok(c, { payment });
  });

  app.get(`${path}/pendingTransfers`, (c) => {
    const query = queryOf(
      c,
      fields({
        status: z.enum(['pending', 'done']),
        restaurant_id: idField.optional(),
        date_from: dayField.optional(),
        date_to: dayField.optional(),
      }),
    );
    // Days are compared as text, so the default '9' sorts after any day whose year starts with a
    // smaller digit and leaves the range open at the end.
    const { restaurant_id = restaurant.id, date_from = '', date_to = '9' } = query;
    const all = orders.value
      .flatMap((order) => order.payments.map((payment) => ({ payment, order })))
      .filter(({ payment }) => payment.verification_status !== undefined && restaurant_id === restaurant.id)
      .filter(({ payment }) => {
        const day = payment.created_at!.slice(0, 10);
        return day >= date_from && day <= date_to;
      })
      .map(({ payment, order }) => ({
        ...payment,
        is_mine: payment.created_by === me(c).id ? 1 : 0,
        order_code: order.code,
        table_name: tables.value
          .filter(({ id }) => order.table_ids.includes(id))
          .map(({ name }) => name)
          .join(', '),
        restaurant_id: restaurant.id,
        restaurant_name: restaurant.name,
      }))
      .sort((a, b) => b.created_at!.localeCompare(a.created_at!));
    // Both halves are built whichever was asked for, because `counts` reports both: three waiting
    // and five decided give 3 and 5 under either status.
    const pending = all.filter(({ verification_status }) => verification_status === 0);
    const done = all.filter(({ verification_status }) => verification_status !== 0);
    const counts = { pending: pending.length, done: done.length };
    return ok(c, { items: query.status === 'pending' ? pending : done, counts });
  });

  app.get('/local/proofs/:id', (c) => {
    const photo = storedPhotos.value.get(Number(c.req.param('id')));
    return photo ? c.body(photo.body, 200, { 'Content-Type': photo.type }) : c.notFound();
  });
}
