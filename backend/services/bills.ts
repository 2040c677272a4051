/*
 * Staff routes that confirm a deposit, request a bill, change returned dishes while billing and
 * attach the photo of a payment. Each route parses its input with a strict schema, looks up the
 * order, answers 404 if there is none, and checks the status before it changes anything. The bill
 * routes share `billFormOf`, which turns a flat form into an object, and `noteBill`, which
 * validates the details and writes them into the order. The status moves or closes only after
 * `noteBill` has accepted them, and each route ends by recording the action on the order.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { invoiceFacts, invoiceSnapshot } from '../data/invoiceProfiles';
import { dish, order as findOrder, type OrderRecord, record } from '../data/orders';
import {
  closeWhenPaid,
  collectingSession,
  paymentMethods,
  readPhotos,
  storePhoto,
  storePhotos,
  takePayment,
} from '../data/payments';
import { isOn, type Person } from '../data/people';
import { bodyWithPhotos, checked, fields, idField } from '../requests';
import { me } from '../session';
import { moveOn, nextStatuses } from './orders';

// Deposits, bill requests and the photos of paid bills.

const bit = z.literal(['0', '1']);
const photo = z.instanceof(Blob);
/**
 * Arrives as JSON text within the form: either the id of a saved profile or the facts themselves.
 */
const invoiceInfo = z.union([fields({ profile_id: z.number().int() }), fields(invoiceFacts)]);
/**
 * Form values are text, so ids and quantities are converted here, and the flags stay '0' or '1'
 * until `noteBill` turns them into numbers. `returned` is no field of the form itself:
 * `billFormOf` builds it.
 */
const billFields = {
  invoice: bit,
  invoice_info: z.string().optional(),
  invoice_info_photo: photo.optional(),
  bill_splitting: bit,
  bill_splitting_note: z.string().optional(),
  order_id: idField,
  returned: z.array(fields({ id: idField, quantity: z.coerce.number().nonnegative() })),
};
type Bill = z.infer<z.ZodObject<typeof billFields>>;

/** The request's form. Fields such as "order_detail_list[0][id]" are gathered in the list `returned`. */
async function billFormOf<T>(c: Context, schema: z.ZodType<T>): Promise<T> {
  const returned: Record<string, unknown>[] = [];
  const others: Record<string, unknown> = {};
  // A body that can't be read as a form counts as an empty one, so the schema refuses it with a
  // 400 for its missing fields. If a plain name occurs twice, the last value wins.
  for (const [name, value] of await c.req.formData().catch(() => new FormData())) {
    const [, index, field] = /^order_detail_list\[(\d+)\]\[(\w+)\]$/.exec(name) ?? [];
    // The fields of one line arrive separately and meet at their index: "order_detail_list[0][id]"
    // = "7" and "order_detail_list[0][quantity]" = "2" become returned[0] = { id: "7", quantity:
    // "2" }.
    if (index && field) (returned[Number(index)] ??= {})[field] = value;
    else others[name] = value;
  }
  // `returned` comes last, so a plain field of that name can't replace the gathered list.
  return checked(schema, { ...others, returned });
}

const photoFields = fields({ payment_photo: photo, order_id: idField });
async function photoFormOf(c: Context) {
  const form = await c.req.formData().catch(() => new FormData());
  return checked(photoFields, Object.fromEntries(form));
}

const host = (c: Context) => new URL(c.req.url).origin;
const may = ({ permission }: Person, code: string) => permission.includes(code);

/** Stores the bill's details in the order. If that is refused, returns the reason and leaves the order as it was. */
async function noteBill(order: OrderRecord, body: Bill, c: Context): Promise<string | undefined> {
  // Refuses the whole request if one entry names a line of another order, a dish that isn't
  // returnable, or more than was ordered: of a line with quantity 2, returning 2 passes and 3
  // doesn't.
  const cannotReturn = body.returned.some(({ id, quantity }) => {
    const line = order.lines.find((each) => each.id === id);
    return !line || !dish(line.product_id)?.returnable || quantity > line.quantity;
  });
  if (cannotReturn) return 'Không thể trả món này';
  // The earlier details serve as defaults: invoice facts and photo survive a request that doesn't
  // send them again.
  const before = order.order_payment;
  let invoice_info: unknown = before?.invoice_info ?? null;
  if (body.invoice === '1') {
    if (!order.customer_id) return 'Đơn xuất hoá đơn phải có khách hàng';
    // Facts of the wrong shape make `checked` throw here, before the order has been touched. Keep
    // new checks above the loop that sets `returned_quantity`, the first write.
    if (body.invoice_info)
      invoice_info = invoiceSnapshot(order.customer_id, checked(invoiceInfo, JSON.parse(body.invoice_info)));
    // Reached with null only if neither this request nor an earlier one gave the invoice facts.
    if (!invoice_info) return 'Vui lòng nhập thông tin xuất hoá đơn';
  }
  // Lines that the request doesn't list have nothing returned.
  for (const line of order.lines)
    line.returned_quantity = body.returned.find(({ id }) => id === line.id)?.quantity ?? 0;
  order.order_payment = {
    invoice: Number(body.invoice),
    invoice_info,
    invoice_info_photo: body.invoice_info_photo
      ? (await storePhoto(body.invoice_info_photo, order, host(c))).url
      : (before?.invoice_info_photo ?? null),
    bill_splitting: Number(body.bill_splitting),
    bill_splitting_note: body.bill_splitting_note ?? null,
  };
  return undefined;
}

export default function bills(app: Hono) {
  const path = '/fnb/v1/staff/order';
  const missing = (c: Context) => refuse(c, 'Không tìm thấy đơn hàng', 404);

  app.post(`${path}/confirmOrderDeposit`, async (c) => {
    const { body, photos } = await bodyWithPhotos(
      c,
      fields({ order_id: idField, amount: z.number().nonnegative(), payment_method: z.number().int() }),
    );
    const by = me(c);
    const order = findOrder(body.order_id);
    if (!order) return missing(c);
    if (!may(by, 'staff.order.common.order_collect_and_confirm_deposit'))
      return refuse(c, 'Bạn không có quyền thu đặt cọc', 403);
    const method = paymentMethods.find((each) => each.id === body.payment_method);
    if (!method) return refuse(c, 'Không có hình thức thanh toán này');
    if (order.status_id !== 11 && order.status_id !== 12) return refuse(c, 'Đơn hàng không chờ đặt cọc');
    if (body.amount) {
      // With this setting on, a method that needs proof may be taken with either the right to
      // record transfers or the right to collect money; other methods need the latter. The proof
      // is the first photo group, so at least `proof_0_0` must be sent.
      if (isOn('enable_transfer_reconciliation')) {
        const records = method.require_proof && may(by, 'staff.order.common.record_transfer');
        if (!records && !may(by, 'staff.order.common.collect_money'))
          return refuse(c, 'Thu ngân thu hình thức thanh toán này', 403);
        if (method.require_proof && !photos[0]?.length) return refuse(c, 'Thiếu ảnh minh chứng chuyển khoản');
      }
      const payment = takePayment(order, by, {
        payment_method_id: method.id,
        received_amount: body.amount,
        total_amount: body.amount,
        is_deposit: 1,
      });
      // Puts the payment into the caller's own session, so that it counts in the cash handover.
      collectingSession(by).payments.push(payment);
      if (photos[0]) {
        await storePhotos(payment, photos[0], by, order, host(c));
        readPhotos(payment);
      }
    }
    // An amount of 0 skips the payment and its checks, but the order still moves on and the action
    // is recorded.
    moveOn(order, 13);
    record(order, by, 'CONFIRM_ORDER_DEPOSIT', { amount: body.amount });
    return ok(c, null, { message: 'Xác nhận cọc thành công' });
  });

  app.post(`${path}/completeOrder`, async (c) => {
    const { order_id, payment_photo } = await photoFormOf(c);
    const order = findOrder(order_id);
    if (!order) return missing(c);
    // Completes orders of a type below 2; `confirmPayment` takes the others.
    if (order.type >= 2 || !nextStatuses(order).includes(5)) return refuse(c, 'Đơn hàng chưa thể hoàn thành');
    if (!order.receipt) return refuse(c, 'Đơn hàng chưa được thanh toán');
    // The photo is stored before the status moves, so a failure in storing it leaves the status as
    // it was.
    order.payment_photo = (await storePhoto(payment_photo, order, host(c))).url;
    moveOn(order, 5);
    record(order, me(c), 'COMPLETE_ORDER');
    return ok(c, null, { message: 'Thao tác thành công' });
  });
  app.post(`${path}/confirmPayment`, async (c) => {
    const { order_id, payment_photo } = await photoFormOf(c);
    const order = findOrder(order_id);
    if (!order) return missing(c);
    // The order must already have status 10 and keeps it: this route adds the photo and the
    // record.
    if (order.type < 2 || order.status_id !== 10) return refuse(c, 'Đơn hàng chưa được thanh toán');
    order.payment_photo = (await storePhoto(payment_photo, order, host(c))).url;
    record(order, me(c), 'CONFIRM_PAYMENT_AND_COMPLETE');
    return ok(c, null, { message: 'Thao tác thành công' });
  });

  app.post('/fnb/v1/staff/bill/requestBill', async (c) => {
    const body = await billFormOf(c, fields(billFields));
    const order = findOrder(body.order_id);
    if (!order) return missing(c);
    if (order.type < 2 || order.status_id !== 7) return refuse(c, 'Đơn hàng chưa thể tính tiền');
    const refusal = await noteBill(order, body, c);
    if (refusal) return refuse(c, refusal);
    moveOn(order, 8);
    record(order, me(c), 'REQUEST_BILL');
    return ok(c, null, { message: 'Thao tác thành công' });
  });
  app.post(`${path}/updateReturnedProduct`, async (c) => {
    // The same form as for `requestBill`, plus a mandatory confirmation. Since the schemas are
    // strict, `requestBill` refuses that extra field.
    const body = await billFormOf(c, fields({ ...billFields, confirm_return: z.literal('1') }));
    const order = findOrder(body.order_id);
    if (!order) return missing(c);
    if (!may(me(c), 'staff.order.advanced.return_products_while_billing'))
      return refuse(c, 'Bạn không có quyền trả hàng khi đang thanh toán', 403);
    if (order.status_id !== 9) return refuse(c, 'Đơn hàng không ở bước thanh toán');
    const refusal = await noteBill(order, body, c);
    if (refusal) return refuse(c, refusal);
    // Must follow `noteBill`, so that the check for full payment sees the new returned quantities.
    closeWhenPaid(order);
    record(order, me(c), 'UPDATE_RETURNED_PRODUCT');
    return ok(c, { awaiting_return_confirmation: false });
  });
}
