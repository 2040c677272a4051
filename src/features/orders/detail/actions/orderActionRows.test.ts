/*
 * Tests the action bar from raw order data to what the user is offered. `factsOf` builds an order
 * and derives its facts; the first table checks which labels `orderActionRows` returns from them,
 * the second which step `actionStep` gives for one action. Steps are compared as short texts
 * written by `told`, so a question and what follows it fit in one expected string.
 */
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { actionStep, type OrderStep } from './actionStep';
import { orderActionFacts } from './orderActionFacts';
import { orderActionRows } from './orderActionRows';

/**
 * The numeric types of the raw data. `factsOf` relies on their order: from 2 on, an order is at a
 * table.
 */
const [takeaway, delivery, reservation, now] = [0, 1, 2, 3] as const;
/**
 * The permission codes are written out here instead of imported, so a code changed in the
 * constants shows up as failing cases.
 */
const act = 'staff.order.create';
const cancel = 'staff.order.advanced.cancel_order';
const collect = 'staff.order.common.collect_money';
const viewBill = 'staff.order.common.view_temporary_bill';
const record = 'staff.order.common.record_transfer';
const deposit = 'staff.order.common.order_collect_and_confirm_deposit';
const returning = 'staff.order.advanced.return_products_while_billing';
const moving = 'staff.order.advanced.transfer_order_detail';

/**
 * `restaurant` is left out because `factsOf` builds it around `configuration`. `dishes` lists one
 * status number per dish.
 */
type More = Omit<RawOrderDetail, 'restaurant'> & { configuration?: object; dishes?: number[] };

function factsOf(type: OrderTypeId, status_id: number, permissions: string[], more: More = {}) {
  // The default is a single dish in status 5, which counts as finished, so a case that doesn't
  // mention dishes isn't held up by unsent or uncooked ones. What remains in `raw` is spread last
  // and replaces the defaults: `{ tables: [] }` gives a reservation without a table.
  const { configuration = {}, dishes = [5], ...raw } = more;
  const order = transformOrderDetail({
    id: 12,
    type,
    status_id,
    booking_time: '2030-01-02 18:30:00',
    tables: type >= 2 ? [{ id: 1, name: '01', type: 1 }] : null,
    order_details: dishes.map((status, id) => ({ id, status, product: { need_to_be_processed: 1 } })),
    restaurant: { id: 1, name: 'Velm', configuration },
    ...raw,
  });
  return orderActionFacts(order, permissions);
}

/**
 * The id alone makes an order count as paid.
 */
const receipt = { id: 1 };
/**
 * Must be the number 1: the facts compare this setting strictly, and a case below shows that the
 * text "1" leaves the receipt row out.
 */
const receiptOn = { enable_auto_print_receipt: 1 };
/**
 * "Hủy" here and "Huỷ" in the other labels carry the tone mark on different letters. Labels are
 * compared exactly, so the two spellings can't be swapped.
 */
const [save, discard] = ['Lưu thay đổi', 'Hủy thay đổi'];

/**
 * Name, arguments for `factsOf`, expected labels in their order, and whether there are unsaved
 * changes. Null expects a hidden bar, an empty list a bar with only its header.
 */
type Case = [string, Parameters<typeof factsOf>, string[] | null, editing?: true];

// Billing with all rights shows how the rules combine: the right to cancel keeps the bar from
// being reduced, collecting money replaces the row for recording a transfer, and the right to
// collect also opens the bill. The cancelled order gives an empty list because printing bills
// keeps the bar, while no row applies. With unsaved changes in status 9 and only the right to see
// the bill, the reduced bar wins over saving.
test.each<Case>([
  ['new dishes while serving', [now, 7, [act], { dishes: [1, 5] }], ['Gửi bếp/bar', 'Yêu cầu tính tiền']],
  [
    'new dishes before the guests have arrived',
    [reservation, 2, [act], { dishes: [1] }],
    ['Xác nhận khách hàng đã đến', 'Huỷ'],
  ],
  ['new dishes of a takeaway', [takeaway, 2, [act], { dishes: [1] }], ['Gửi bếp/bar', 'Xác nhận đã chế biến']],
  ['a new order, with the rights to act and to cancel', [takeaway, 1, [act, cancel]], ['Xác nhận thông tin', 'Huỷ']],
  ['a new order, with only the right to cancel', [now, 2, [cancel]], ['Huỷ đơn hàng']],
  [
    'an order being served, with the rights to act and to cancel',
    [now, 7, [act, cancel]],
    ['Yêu cầu tính tiền', 'Huỷ đơn hàng'],
  ],
  ['a prepaid reservation', [reservation, 2, [act, cancel], { receipt }], ['Xác nhận khách hàng đã đến']],
  ['a deposit to take', [delivery, 11, [act, deposit]], ['Thu đặt cọc']],
  ['a deposit to confirm', [now, 12, [act, deposit]], ['Xác nhận đặt cọc']],
  ['a deposit to confirm, without the right to take deposits', [now, 12, [act]], null],
  ['a deposit to confirm, with only the rights to act and to cancel', [now, 12, [act, cancel]], ['Huỷ đơn hàng']],
  [
    'a deposit to take, with only the rights to act and to see the bill',
    [takeaway, 11, [act, viewBill]],
    ['Xem phiếu tạm tính'],
  ],
  ['paid, with a photo of the bill', [now, 10, [act], { receipt, payment_photo: 'x' }], ['Xác nhận hoàn thành']],
  ['paid, without a photo of the bill', [now, 10, [act], { receipt }], ['Xác nhận thanh toán']],
  ['a takeaway in status 10, which only table orders have', [takeaway, 10, [act], { receipt }], null],
  ['billing, without the right to return dishes', [now, 9, [act, viewBill]], ['Xem phiếu tạm tính']],
  ['billing, with the right to return dishes', [now, 9, [act, returning]], ['Cập nhật trả hàng']],
  [
    'billing, with all rights',
    [
      now,
      9,
      [act, returning, collect, record, cancel, moving],
      { configuration: { enable_staff_collect_money: true, enable_transfer_reconciliation: '1' } },
    ],
    ['Cập nhật trả hàng', 'Thu tiền', 'Xem phiếu tạm tính', 'Huỷ đơn hàng'],
  ],
  [
    'billing, with the rights to return dishes and to record transfers',
    [now, 9, [act, returning, record], { configuration: { enable_transfer_reconciliation: 1 } }],
    ['Cập nhật trả hàng', 'Ghi nhận chuyển khoản'],
  ],
  [
    'billing, with only the right to record transfers',
    [now, 9, [act, record], { configuration: { enable_transfer_reconciliation: 1 } }],
    ['Ghi nhận chuyển khoản'],
  ],
  [
    'a takeaway in status 10, with the right to collect money',
    [takeaway, 10, [collect, act], { configuration: { enable_staff_collect_money: 1 } }],
    ['Xem phiếu tạm tính'],
  ],
  [
    'dishes that may be moved to another table',
    [now, 7, [act, moving]],
    ['Yêu cầu tính tiền', 'Chuyển món sang bàn khác'],
  ],
  ['a requested bill', [now, 8, [act]], null],
  ['a receipt where receipts are printed', [now, 5, [act], { receipt, configuration: receiptOn }], ['Xem hóa đơn']],
  [
    'a receipt where the setting for printing is the text “1”',
    [now, 5, [act], { receipt, configuration: { enable_auto_print_receipt: '1' } }],
    null,
  ],
  ['a cancelled order where bills are printed', [now, 6, [act], { configuration: { enable_auto_print_bill: 1 } }], []],
  ['no rights', [now, 7, []], null],
  ['unsaved changes', [now, 7, [act], { dishes: [1] }], [save, discard], true],
  ['unsaved changes once the bill is requested', [now, 8, [act, cancel]], ['Huỷ đơn hàng'], true],
  [
    'unsaved changes while billing, with only the right to see the bill',
    [now, 9, [act, viewBill]],
    ['Xem phiếu tạm tính'],
    true,
  ],
])('rows of the action bar: %s', (_, facts, labels, editing = false as never) => {
  // `?.` turns a hidden bar into undefined, which `toEqual` doesn't accept for null, so `?? null`
  // restores it. An empty list stays an empty list.
  expect(orderActionRows(factsOf(...facts), editing)?.map(({ label }) => label) ?? null).toEqual(labels);
});

/** Writes a step as text: "?" is a question, "!" a notice, "/" a route, anything else a request. */
function told(step: OrderStep | null): string {
  // Comes first because a question may lead to nothing, and the call for its follow-up passes that
  // null on.
  if (!step) return 'nothing';
  if (step.kind === 'notice') return `! ${step.message}`;
  if (step.kind === 'route') return `/${step.to}`;
  // Follows the question to its end, so cancelling a new order reads "? Huỷ đơn hàng → status 6".
  // The question's message and button aren't part of the text and therefore aren't checked.
  if (step.kind === 'question') return `? ${step.title} → ${told(step.then)}`;
  // A change of status needs its target id to be told apart from others; the remaining requests
  // are known by name.
  return step.request === 'status' ? `status ${step.statusId}` : step.request;
}

/**
 * Starts with the "!" that `told` writes, so it serves both as a whole expectation and as the end
 * of a question.
 */
const unpaid = '! Không thể kết thúc khi đơn hàng chưa được thanh toán';
const photoFlag = 'require_receipt_picture_when_complete_order_for_delivery_and_take_away_service';
/**
 * The text "1" is enough here, since the facts convert this setting with `Number` before
 * comparing.
 */
const photoNeeded = { configuration: { [photoFlag]: '1' } };

// The optional last number picks the action of the status: 0 is its next step, 1 is cancelling.
// Apart from the three cases of returning dishes, no permissions are given, because these steps
// follow from the order's state. In those three, a dish in status 3 is still in the kitchen and
// blocks the step, unless guests pay first; there the text "1" counts as on.
test.each<[string, Parameters<typeof factsOf>, string, index?: 1]>([
  ['confirming a new order', [delivery, 1, []], '? Xác nhận thông tin → confirmInfo'],
  ['cancelling a new order', [now, 1, []], '? Huỷ đơn hàng → status 6', 1],
  ['requesting the bill once all dishes are cooked', [now, 7, [], { dishes: [4, 5] }], '/charge'],
  [
    'requesting the bill with a dish at assembly',
    [now, 7, [], { dishes: [5, 7] }],
    '! Không thể tính tiền khi còn món chưa chế biến xong.',
  ],
  ['arrival of guests without a table', [reservation, 13, [], { tables: [] }], '! Vui lòng chọn bàn'],
  ['arrival of guests with a table', [reservation, 2, []], '? Xác nhận khách hàng đã đến → status 7'],
  [
    'finishing a takeaway that is still being cooked',
    [takeaway, 2, [], { dishes: [3] }],
    '! Còn món ăn chưa được chế biến xong.',
  ],
  ['completing an unpaid takeaway, refused at once', [takeaway, 3, []], unpaid],
  ['completing an unpaid delivery, refused after a question', [delivery, 4, []], `? Xác nhận hoàn thành → ${unpaid}`],
  ['completing an unpaid delivery whose bill needs a photo, refused at once', [delivery, 4, [], photoNeeded], unpaid],
  ['completing a paid delivery whose bill needs a photo', [delivery, 4, [], { ...photoNeeded, receipt }], '/complete'],
  ['completing a paid delivery', [delivery, 4, [], { receipt }], '? Xác nhận hoàn thành → status 5'],
  ['completing a paid table order without a photo of the bill', [now, 10, [], { receipt }], '/confirmPayment'],
  [
    'completing a paid table order with a photo of the bill',
    [now, 10, [], { receipt, payment_photo: 'x' }],
    '? Xác nhận hoàn thành → status 5',
  ],
  ['returning dishes', [now, 9, [returning]], '/updateReturned'],
  ['returning dishes while others are being cooked', [now, 9, [returning], { dishes: [3] }], 'nothing'],
  [
    'returning dishes while others are being cooked, where guests pay first',
    [now, 9, [returning], { dishes: [3], configuration: { prepaid_mode_enabled: '1' } }],
    '/updateReturned',
  ],
])('step of the action bar: %s', (_, facts, expected, index = 0 as never) => {
  // Cases without a last number leave `index` undefined, so the default selects the first action.
  expect(told(actionStep(factsOf(...facts), index))).toBe(expected);
});
