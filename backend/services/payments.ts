import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { HandoverInfo } from '@/services/apis/paymentApi';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { ok, refuse } from '../answers';
import { amounts, order as findOrder, type OrderRecord, orders, record, tables, timeText } from '../data/orders';
import {
  closeWhenPaid,
  collectingSession,
  isCash,
  paymentMethods,
  photos as storedPhotos,
  readPhotos,
  type Session,
  sessions,
  storePhotos,
  takePayment,
} from '../data/payments';
import { isOn, people, type Person, restaurant } from '../data/people';
import { pushTo } from '../push';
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
const sum = (payments: OrderPayment[], read: (payment: OrderPayment) => unknown) =>
  payments.reduce((total, payment) => total + Number(read(payment) ?? 0), 0);
/** What stays with the restaurant. */
const net = (payment: OrderPayment) =>
  Number(payment.received_amount) - Number(payment.tipped_amount) - Number(payment.returned_amount);

function findPayment(id: number): { payment: OrderPayment; order: OrderRecord } | undefined {
  for (const order of orders.value) {
    const payment = order.payments.find((each) => each.id === id);
    if (payment) return { payment, order };
  }
  return undefined;
}

function sessionRecord(session: Session) {
  const { user_id, payments, manager_name, ...known } = session;
  const cash = sum(payments.filter(isCash), net);
  return {
    ...known,
    cash_amount: cash,
    system_cash_amount: cash,
    cash_difference: 0,
    non_cash_amount: sum(
      payments.filter((each) => !isCash(each)),
      net,
    ),
    total_tip_amount: sum(payments, ({ tipped_amount }) => tipped_amount),
  };
}

function handoverInfo(user: Person, session: Session | undefined): HandoverInfo {
  const payments = session?.payments ?? [];
  const { cash_amount = 0, non_cash_amount = 0, total_tip_amount = 0 } = session ? sessionRecord(session) : {};
  return {
    session: session && sessionRecord(session),
    amounts: {
      cash_to_handover: cash_amount,
      non_cash_collected: non_cash_amount,
      tips_kept_by_staff: total_tip_amount,
      total_collected: cash_amount + non_cash_amount,
      payment_count: payments.length,
    },
    can_request_handover: session?.status === 'COLLECTING' && payments.length > 0,
    can_cancel_request: session?.status === 'PENDING_CONFIRM',
    payment_breakdown: paymentMethods.flatMap(({ name }) => {
      const by = payments.filter(({ payment_method_name }) => payment_method_name === name);
      if (!by.length) return [];
      return [
        {
          payment_method_name: name,
          is_cash: isCash(by[0]!),
          total_amount: sum(by, (each) => each.received_amount),
          tip_amount: sum(by, (each) => each.tipped_amount),
          returned_amount: sum(by, (each) => each.returned_amount),
          payment_count: by.length,
        },
      ];
    }),
    session_history: sessions.value
      .filter(({ user_id, status }) => user_id === user.id && status === 'CONFIRMED')
      .map((each) => ({ ...sessionRecord(each), manager_name: each.manager_name })),
  };
}

/** The session that waits for a manager, else the one that still collects. */
const currentSession = ({ id }: Person) =>
  sessions.value.find(({ user_id, status }) => user_id === id && status === 'PENDING_CONFIRM') ??
  sessions.value.find(({ user_id, status }) => user_id === id && status === 'COLLECTING');

function report(user: Person, start: string, end: string) {
  const own = sessions.value
    .filter(({ user_id }) => user_id === user.id)
    .flatMap(({ payments, status }) => payments.map((payment) => ({ payment, status })))
    .filter(({ payment }) => payment.created_at!.slice(0, 10) >= start && payment.created_at!.slice(0, 10) <= end);
  const totals = (taken: typeof own) => {
    const payments = taken.map(({ payment }) => payment);
    return {
      total_collected: sum(payments, net),
      total_tipped: sum(payments, (each) => each.tipped_amount),
      total_returned: sum(payments, (each) => each.returned_amount),
      order_count: new Set(payments.map(({ id }) => findPayment(id)?.order.id)).size,
      payment_count: payments.length,
    };
  };
  const days = [...new Set(own.map(({ payment }) => payment.created_at!.slice(0, 10)))].sort().reverse();
  return {
    summary: totals(own),
    reports: days.map((date) => {
      const ofDay = own.filter(({ payment }) => payment.created_at!.startsWith(date));
      const handedOver = ofDay.every(({ status }) => status === 'CONFIRMED');
      return { date, handover_status: handedOver ? 'HANDED_OVER' : 'PENDING', ...totals(ofDay) };
    }),
  };
}

export default function payments(app: Hono) {
  const path = '/fnb/v1/staff/payment';

  app.post(`${path}/collectMoney`, async (c) => {
    const by = me(c);
    const { body, photos } = await bodyWithPhotos(c, fields({ order_id: idField, payments: z.array(row).min(1) }));
    const order = findOrder(body.order_id);
    if (!order) return refuse(c, 'Không tìm thấy đơn hàng', 404);
    const methods = body.payments.map((each) => paymentMethods.find(({ id }) => id === each.payment_method_id));
    if (methods.includes(undefined)) return refuse(c, 'Không có hình thức thanh toán này');
    const reconciles = isOn('enable_transfer_reconciliation');
    const collects = isOn('enable_staff_collect_money') && may(by, 'staff.order.common.collect_money');
    const records = reconciles && may(by, 'staff.order.common.record_transfer');
    if (!collects && !(records && methods.every((method) => method?.require_proof)))
      return refuse(c, 'Bạn không có quyền thu tiền', 403);
    const isAtTable = order.type >= 2 && !isOn('prepaid_mode_enabled');
    if (order.receipt || (isAtTable ? order.status_id !== 9 : [1, 6].includes(order.status_id)))
      return refuse(c, 'Đơn hàng chưa thể thanh toán');
    if (reconciles && methods.some((method, i) => method?.require_proof && !photos[i]?.length))
      return refuse(c, 'Thiếu ảnh minh chứng chuyển khoản');
    const due = amounts(order).remaining_amount;
    if (body.payments.some(({ total_amount }) => total_amount !== due)) {
      // Without money taken meanwhile it was a promotion that went.
      const code = order.payments.every(({ is_deposit }) => is_deposit) ? 'RE_QUOTE' : undefined;
      return c.json({ message: 'Số tiền cần thu của đơn vừa thay đổi', code }, 409);
    }
    const total = (field: keyof z.infer<typeof row>) => body.payments.reduce((all, one) => all + one[field], 0);
    const [change, waived] = [total('returned_amount'), total('reduced_for_customer_amount')];
    const booked = total('received_amount') - total('tipped_amount') - change + waived;
    if (change && waived) return refuse(c, 'Không thể vừa trả lại tiền vừa giảm tiền');
    if (collects ? booked !== due : booked > due || booked <= 0) return refuse(c, 'Số tiền thu không khớp với đơn');

    for (const [i, each] of body.payments.entries()) {
      const payment = takePayment(order, by, each);
      collectingSession(by).payments.push(payment);
      if (photos[i]) {
        await storePhotos(payment, photos[i], by, order, host(c));
        readPhotos(payment);
      }
    }
    closeWhenPaid(order);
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
    if (photos.length !== 1 || !added.length) return refuse(c, 'Thiếu ảnh minh chứng');
    if (payment.verification_status !== 0) return refuse(c, 'Khoản thanh toán đã được xác nhận');
    if ((payment.proofs?.length ?? 0) + added.length > 5) return refuse(c, 'Tối đa 5 ảnh cho một khoản');
    await storePhotos(payment, added, me(c), order, host(c));
    readPhotos(payment);
    return ok(c, null);
  });

  app.post(`${path}/verifyTransfer`, async (c) => {
    const by = me(c);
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
    if (payment.verification_status !== 0 && !body.note) return refuse(c, 'Thiếu lý do sửa');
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
    const info = Object.assign(payment.transfer_info, changes);
    info.edited_fields = [...new Set([...(info.edited_fields ?? []), ...Object.keys(changes)])];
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
    const pending = all.filter(({ verification_status }) => verification_status === 0);
    const done = all.filter(({ verification_status }) => verification_status !== 0);
    const counts = { pending: pending.length, done: done.length };
    return ok(c, { items: query.status === 'pending' ? pending : done, counts });
  });

  app.get(`${path}/handoverInfo`, (c) => {
    const { session_code } = queryOf(c, fields({ session_code: z.string().min(1).optional() }));
    if (!session_code) return ok(c, handoverInfo(me(c), currentSession(me(c))));
    const session = sessions.value.find((each) => each.session_code === session_code);
    const allowed = session?.user_id === me(c).id || may(me(c), 'staff.financial.management.confirm_cash_handover');
    if (!session || !allowed) return refuse(c, 'Không tìm thấy phiên bàn giao', 404);
    return ok(
      c,
      handoverInfo(
        people.value.find(({ id }) => id === session.user_id)!,
        session,
      ),
    );
  });

  app.post(`${path}/handoverCash`, async (c) => {
    const { cash_amount } = await bodyOf(c, fields({ cash_amount: amount }));
    const session = currentSession(me(c));
    if (session?.status !== 'COLLECTING' || !session.payments.length) return refuse(c, 'Chưa có tiền để bàn giao');
    if (sessionRecord(session).cash_amount !== cash_amount) return refuse(c, 'Số tiền bàn giao vừa thay đổi');
    Object.assign(session, { status: 'PENDING_CONFIRM', requested_at: timeText() });
    const { session_code, id: session_id } = session;
    return ok(c, { session_code, session_id, cash_amount }, { message: 'Đã gửi yêu cầu bàn giao' });
  });

  app.post(`${path}/cancelHandover`, async (c) => {
    await bodyOf(c, fields({}));
    const session = currentSession(me(c));
    if (session?.status !== 'PENDING_CONFIRM') return refuse(c, 'Không có yêu cầu bàn giao nào đang chờ');
    // What came in meanwhile goes back into the one session.
    const since = sessions.value.filter(({ user_id, status }) => user_id === me(c).id && status === 'COLLECTING');
    session.payments.push(...since.flatMap((each) => each.payments));
    sessions.value = sessions.value.filter((each) => !since.includes(each));
    Object.assign(session, { status: 'COLLECTING', requested_at: null });
    return ok(c, null, { message: 'Đã huỷ yêu cầu bàn giao' });
  });

  app.post('/fnb/v1/admin/payment/confirmHandover', async (c) => {
    const { session_code } = await bodyOf(c, fields({ session_code: z.string().min(1) }));
    if (!may(me(c), 'staff.financial.management.confirm_cash_handover'))
      return refuse(c, 'Bạn không có quyền xác nhận bàn giao', 403);
    const session = sessions.value.find((each) => each.session_code === session_code);
    if (session?.status !== 'PENDING_CONFIRM') return refuse(c, 'Phiên bàn giao không chờ xác nhận');
    Object.assign(session, { status: 'CONFIRMED', confirmed_at: timeText(), manager_name: me(c).full_name });
    pushTo(
      people.value.filter(({ id }) => id === session.user_id),
      {
        title: 'Bàn giao tiền',
        body: `${me(c).full_name} đã xác nhận nhận tiền`,
        additionalData: { target_type: 'HANDOVER_CONFIRMED', target_id: session.id },
      },
    );
    return ok(c, null, { message: 'Đã xác nhận bàn giao' });
  });

  app.get(`${path}/myReports`, (c) => {
    const { start_date, end_date } = queryOf(c, fields({ start_date: dayField, end_date: dayField }));
    return ok(c, report(me(c), start_date, end_date));
  });

  app.get('/local/proofs/:id', (c) => {
    const photo = storedPhotos.value.get(Number(c.req.param('id')));
    return photo ? c.body(photo.body, 200, { 'Content-Type': photo.type }) : c.notFound();
  });
}
