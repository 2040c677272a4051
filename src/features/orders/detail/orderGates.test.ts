/*
 * Checks with tables of cases what a person may change or see in an order, depending on its type,
 * status, receipt and their permissions. The dish and field cases pass a raw answer through the
 * real transform, so a change there can break them too. The bill and move cases hand over plain
 * objects instead, which lets them give numbers as texts or leave fields out. The cases share only
 * constants, so rows can be added or reordered freely.
 */
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { canViewTemporaryBill } from './actions/canViewTemporaryBill';
import { editableInfo } from './editableInfo';
import { menuRights } from './menuRights';
import { canTransferOrderDetail } from '../move/moveGate';

const act = 'staff.order.create';
const late = 'staff.order.advanced.order_edit_after_comfirmed';
const sent = 'staff.order.advanced.edit_order_detail_after_request_process';
const time = 'staff.order.edit_booking_time_after_confirmed';
/**
 * Counts as payment independently of the status: the same order at status 7 has an editable menu
 * without it and a closed one with it.
 */
const receipt = { id: 1 };

const orderOf = (type: OrderTypeId, status_id: number, more: object = {}) =>
  transformOrderDetail({ id: 1, type, status_id, booking_time: '2030-01-02 18:30:00', ...more });

// The two results are independent: at status 7 both can be open, at 8 only the sent dishes, and at
// 1 only the menu, even for somebody who holds the right to edit sent dishes.
test.each<[string, ReturnType<typeof orderOf>, string[], menu: boolean, sent: boolean]>([
  ['new', orderOf(3, 1), [act, sent], true, false],
  ['new and paid', orderOf(3, 1, { receipt }), [act], true, false],
  ['new, without the right to take orders', orderOf(3, 1), [late, sent], false, false],
  ['confirmed, without the right to edit it then', orderOf(3, 2), [act], false, false],
  ['being served', orderOf(3, 7), [act, late, sent], true, true],
  ['being served, but paid', orderOf(3, 7, { receipt }), [act, late, sent], false, false],
  ['waiting for the bill', orderOf(3, 8), [act, late, sent], false, true],
  ['paid', orderOf(3, 10), [act, late, sent], false, false],
])('which dishes may be edited if the order is %s', (_, order, permissions, menuEditable, sentDishesEditable) => {
  expect(menuRights(order, permissions)).toMatchObject({ menuEditable, sentDishesEditable });
});

/**
 * Lists the open gates in the key order of the result. The comparison below respects sequence, so
 * expected lists must follow that order.
 */
const open = (order: ReturnType<typeof orderOf>, permissions: string[]) =>
  Object.entries(editableInfo(order, permissions))
    .filter(([, isOpen]) => isOpen)
    .map(([gate]) => gate);
const guest = { customer: { id: 3, name: 'Linh' } };

test.each<[string, ReturnType<typeof orderOf>, string[], string[]]>([
  ['a new delivery', orderOf(1, 1), [act], ['early', 'guests', 'customer', 'promotions', 'note', 'type', 'shipping']],
  ['a confirmed reservation', orderOf(2, 2, guest), [act], ['early', 'guests', 'promotions', 'note', 'tables']],
  ['an order being served', orderOf(3, 7, guest), [act, time], ['lateTime', 'guests', 'promotions', 'note', 'tables']],
  ['a paid order without a receipt', orderOf(3, 10), [act, time], ['note']],
  ['an order with a receipt', orderOf(3, 7, { receipt }), [act, time], []],
  ['a cancelled order', orderOf(3, 6), [act, time], []],
  ['a new order, without the right to take orders', orderOf(3, 1), [time], []],
])('fields that may be edited: %s', (_, order, permissions, gates) => {
  expect(open(order, permissions)).toEqual(gates);
});

const collect = 'staff.order.common.collect_money';
/**
 * The cast lets a row pass a value of the wrong type: at status 7 the number 1 opens the bill, but
 * the text “1” doesn't.
 */
const prepaid = (prepaid_mode_enabled: unknown) => ({ restaurantConfig: { prepaid_mode_enabled } as never });

test.each<[string, Parameters<typeof canViewTemporaryBill>[0], boolean]>([
  ['is open while billing', { orderType: 3, statusId: 9 }, true],
  ['is closed while serving', { orderType: 3, statusId: 7 }, false],
  ['is open while serving, where guests pay first', { orderType: '3', statusId: '7', ...prepaid(1) }, true],
  [
    'is closed while serving, if the setting “guests pay first” is the text “1”',
    { orderType: 3, statusId: 7, ...prepaid('1') },
    false,
  ],
  ['is closed for a new order, even where guests pay first', { orderType: 2, statusId: 1, ...prepaid(true) }, false],
  ['is open for a takeaway that is being cooked', { orderType: 0, statusId: 2 }, true],
  ['is closed for a takeaway without status', { orderType: 0, statusId: '' }, false],
  ['is closed once there is a receipt', { orderType: 0, statusId: 2, receipt }, false],
  ['is closed without the right', { orderType: 0, statusId: 2, permissions: [act] }, false],
  ['is closed if the permissions are one text', { orderType: 0, statusId: 2, permissions: collect }, false],
])('the temporary bill %s', (_, asked, expected) => {
  // The row is spread last, so its own permissions replace the default right to collect money.
  expect(canViewTemporaryBill({ permissions: [collect], ...asked })).toBe(expected);
});

// These rows have no title, so %j prints the order itself as JSON. Types 2 and 3 pass, type 0 and
// a missing type don't.
test.each<[Parameters<typeof canTransferOrderDetail>[0], boolean]>([
  [{ orderType: '3', statusId: '7' }, true],
  [{ orderType: 2, statusId: 13 }, true],
  [{ orderType: 3, statusId: 8 }, false],
  [{ orderType: 3, statusId: 7, receipt: { id: 5 } }, false],
  [{ orderType: 0, statusId: 7 }, false],
  [{ statusId: 7 }, false],
  [null, false],
])('dishes of %j may move: %s', (order, expected) => {
  expect(canTransferOrderDetail(order)).toBe(expected);
});
