import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { canViewTemporaryBill } from './actions/canViewTemporaryBill';
import { infoGates } from './infoGates';
import { menuRights } from './menuRights';
import { canTransferOrderDetail } from '../move/moveGate';

const act = 'staff.order.create';
const late = 'staff.order.advanced.order_edit_after_comfirmed';
const sent = 'staff.order.advanced.edit_order_detail_after_request_process';
const time = 'staff.order.edit_booking_time_after_confirmed';
const receipt = { id: 1 };

const orderOf = (type: OrderTypeId, status_id: number, more: object = {}) =>
  transformOrderDetail({ id: 1, type, status_id, booking_time: '2030-01-02 18:30:00', ...more });

test.each<[string, ReturnType<typeof orderOf>, string[], menu: boolean, sent: boolean]>([
  ['new', orderOf(3, 1), [act, sent], true, false],
  ['new and paid', orderOf(3, 1, { receipt }), [act], true, false],
  ['new, of somebody who takes no orders', orderOf(3, 1), [late, sent], false, false],
  ['confirmed, without the right', orderOf(3, 2), [act], false, false],
  ['serving', orderOf(3, 7), [act, late, sent], true, true],
  ['serving and paid', orderOf(3, 7, { receipt }), [act, late, sent], false, false],
  ['bill asked for', orderOf(3, 8), [act, late, sent], false, true],
  ['paid', orderOf(3, 10), [act, late, sent], false, false],
])('dishes that may be edited: %s', (_, order, permissions, menuEditable, sentDishesEditable) => {
  expect(menuRights(order, permissions)).toMatchObject({ menuEditable, sentDishesEditable });
});

const open = (order: ReturnType<typeof orderOf>, permissions: string[]) =>
  Object.entries(infoGates(order, permissions))
    .filter(([, isOpen]) => isOpen)
    .map(([gate]) => gate);
const guest = { customer: { id: 3, name: 'Linh' } };

test.each<[string, ReturnType<typeof orderOf>, string[], string[]]>([
  ['a new delivery', orderOf(1, 1), [act], ['early', 'guests', 'customer', 'promotions', 'note', 'type', 'shipping']],
  ['a confirmed reservation', orderOf(2, 2, guest), [act], ['early', 'guests', 'promotions', 'note', 'tables']],
  ['served guests', orderOf(3, 7, guest), [act, time], ['lateTime', 'guests', 'promotions', 'note', 'tables']],
  ['an order that is paid for, without receipt', orderOf(3, 10), [act, time], ['note']],
  ['a receipt', orderOf(3, 7, { receipt }), [act, time], []],
  ['a cancelled order', orderOf(3, 6), [act, time], []],
  ['a reader', orderOf(3, 1), [time], []],
])('facts that may be edited: %s', (_, order, permissions, gates) => {
  expect(open(order, permissions)).toEqual(gates);
});

const collect = 'staff.order.common.collect_money';
const prepaid = (prepaid_mode_enabled: unknown) => ({ restaurantConfig: { prepaid_mode_enabled } as never });

test.each<[string, Parameters<typeof canViewTemporaryBill>[0], boolean]>([
  ['billing', { orderType: 3, statusId: 9 }, true],
  ['serving', { orderType: 3, statusId: 7 }, false],
  ['serving, paid first', { orderType: '3', statusId: '7', ...prepaid(1) }, true],
  ['serving, the flag as text', { orderType: 3, statusId: 7, ...prepaid('1') }, false],
  ['new, paid first', { orderType: 2, statusId: 1, ...prepaid(true) }, false],
  ['a takeaway', { orderType: 0, statusId: 2 }, true],
  ['a takeaway without status', { orderType: 0, statusId: '' }, false],
  ['with a receipt', { orderType: 0, statusId: 2, receipt }, false],
  ['without the right', { orderType: 0, statusId: 2, permissions: [act] }, false],
  ['without permissions', { orderType: 0, statusId: 2, permissions: collect }, false],
])('access to the temporary bill: %s', (_, asked, expected) => {
  expect(canViewTemporaryBill({ permissions: [collect], ...asked })).toBe(expected);
});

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
