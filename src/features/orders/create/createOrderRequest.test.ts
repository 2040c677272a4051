/*
 * Follows a new order from its check to its request, and on to recognising the order that a
 * request has created. The cases start from small fixtures that are spread and overridden, so each
 * one shows just the fields that matter to it. The constants near the top serve both halves: the
 * expected parts of a request are reused as the request whose order is looked for.
 */
import type { CreateOrderRequest } from '@/services/apis/orderApi';
import { type CreateOrderState, useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import type { RawOrder } from '@/utils/transform/transformOrder';
import { parseTableQr } from '../scanner/parseTableQr';
import { isCreatedBy, isSameOrder, mayBeCreatedBy } from './createdOrder';
import { buildCreateOrderRequest, checkNewOrder } from './createOrderRequest';

const { now, reservation, takeaway, delivery } = ORDER_TYPE;
/**
 * The request writes dates in local time, so expecting 23:30:15 on 31 March requires the tests to
 * run at UTC+7.
 */
const time = new Date('2026-03-31T23:30:15+07:00');
const line = { id: 'New_1', productId: 5, quantity: 0, note: '', productExtra: null, sellingUnitCount: 0 };
/**
 * `fields` comes last and can therefore also replace the restaurant, as the case with null does.
 */
const order = (fields: object): CreateOrderState => ({
  ...useCreateOrderStore.getInitialState(),
  restaurant: { id: 1, name: 'Velm' },
  ...fields,
});
const dishes = { orderProducts: { New_1: line } };
const table = { id: 4, name: '04' };
const guest = { id: 3, name: 'Lan' };
/**
 * The longitude 0 is deliberate test data: a check for falsy values would refuse it, whereas the
 * comparison with null accepts it.
 */
const place = { addressName: 'Nhà', addressId: 9, latitude: 10, longitude: 0, provinceId: 79 };

// The refused cases follow the order of the checks: each fills in what the earlier checks ask for
// and lacks the next thing. The last two show that orders at a table and reservations may be sent
// without dishes.
test.each([
  ['Vui lòng chọn nhà hàng!', { restaurant: null }],
  ['Vui lòng chọn bàn!', { orderType: now, tables: [] }],
  ['Vui lòng nhập Số lượng khách!', { orderType: now, tables: [table], numbOfGuest: 0 }],
  ['Vui lòng nhập Số lượng khách!', { orderType: reservation }],
  ['Vui lòng chọn thời gian đặt!', { orderType: reservation, numbOfGuest: 2 }],
  ['Vui lòng chọn thời gian đến lấy!', { orderType: takeaway }],
  ['Vui lòng chọn thời gian giao hàng!', { orderType: delivery }],
  ['Vui lòng chọn khách hàng!', { orderType: delivery, deliveryDate: time, customer: { id: null } }],
  ['Vui lòng chọn địa chỉ giao hàng!', { orderType: delivery, deliveryDate: time, customer: guest, latitude: 10 }],
  ['Vui lòng chọn món ăn!', { orderType: delivery, deliveryDate: time, customer: guest, ...place }],
  ['Vui lòng chọn món ăn!', { orderType: takeaway, deliveryDate: time }],
  [null, { orderType: now, tables: [table], numbOfGuest: 2 }],
  [null, { orderType: reservation, numbOfGuest: 2, reservationDate: time }],
])('checking a new order returns %s for %j', (text, fields) => expect(checkNewOrder(order(fields))).toBe(text));

/**
 * Expected in the request of every order type here. The empty note of the orders below becomes
 * null.
 */
const always = { restaurant_id: 1, is_gift: 0, customer_id: null, note: null };
const atTime = { date: '2026-03-31', time: '23:30:15' };
/**
 * What `line` should look like in the request. Its quantity of 0 is kept, and the line isn't
 * dropped.
 */
const product = [{ id: 5, quantity: 0, note: '', has_extra: null }];

// `toEqual` fails on an additional key with a defined value, so these cases also prove that fields
// of other order types are left out. The delivery has only a written address, and its remaining
// address fields must be sent as null.
test.each([
  [
    { orderType: now, tables: [table], numbOfGuest: 2 },
    { type: 3, product: [], table: [4], slot: 2 },
  ],
  [
    { orderType: reservation, numbOfGuest: 2, reservationDate: time, note: 'Gần cửa sổ' },
    { type: 2, product: [], table: [], slot: 2, ...atTime, note: 'Gần cửa sổ' },
  ],
  // Tables that were chosen for another order type are not sent.
  [
    { orderType: takeaway, deliveryDate: time, tables: [table], ...dishes },
    { type: 0, product, ...atTime },
  ],
  [
    { orderType: delivery, deliveryDate: time, customer: guest, shippingAddress: '68 Nguyễn Huệ', ...dishes },
    {
      type: 1,
      product,
      ...atTime,
      customer_id: 3,
      address: '68 Nguyễn Huệ',
      address_id: null,
      address_name: null,
      latitude: null,
      longitude: null,
      province_id: null,
    },
  ],
])('the request for %j', (fields, expected) =>
  expect(buildCreateOrderRequest(order({ note: '', ...fields }))).toEqual({ ...always, ...expected }),
);

test('a table’s code is sent as it was scanned, or encoded in the same way if it was plain text', () => {
  const atTable = { orderType: now, tables: [table], numbOfGuest: 2 };
  // Runs the text through `parseTableQr` first, so the parser and the request builder are tested
  // together.
  const codeOf = (text: string) =>
    buildCreateOrderRequest(order({ ...atTable, qrCodeData: parseTableQr(text) })).qr_code_data!;
  // Base64 text followed by four more characters. `btoa` accepts this table name because its
  // characters each fit in one byte. For plain text the ending is random, so the test can only
  // match its pattern and then parse the code again to compare the content.
  const scanned = `${btoa('4%1%Bàn 4%1770000000')}ab1z`;
  expect(codeOf(scanned)).toBe(scanned);
  expect(codeOf('12%1%A1%1770000000')).toMatch(/[0-9a-z]{4}$/);
  expect(parseTableQr(codeOf('12%1%A1%1770000000'))).toMatchObject({ tableId: 12, restaurantId: 1, tableName: 'A1' });
});

describe('looking for the order of a request whose answer got lost', () => {
  const sentAt = time.getTime();
  const request = { ...always, type: 0, product, ...atTime } as CreateOrderRequest;
  // Created one second before `sentAt`, which the tolerance for differing clocks allows.
  const made: RawOrder = {
    type: 0,
    customer_id: null,
    booking_time: '2026-03-31 23:30:15',
    created_at: '2026-03-31 23:30:14',
  };
  // `sent` changes the request and `fields` the order. The opened id is a string, while the case
  // below gives the order the number 7: both are compared as strings.
  const isIt = (fields: RawOrder, sent: Partial<CreateOrderRequest> = {}) =>
    mayBeCreatedBy({ request: { ...request, ...sent }, sentAt, openedIds: ['7'] }, { ...made, ...fields });
  // The tables are in the opposite order to those of the request, since their order must not
  // matter. Without a date, the comparison of times is skipped.
  const atTables: RawOrder = { type: 3, tables: [{ id: 5 }, { id: 4 }] };
  const forTables: Partial<CreateOrderRequest> = { type: 3, table: [4, 5], date: undefined };

  // The second order has lost its seconds: 23:30:00 still matches 23:30:15, because it equals the
  // sent time cut to the minute.
  test('an order with the same type, tables, customer and time may come from the request', () => {
    expect(isIt({})).toBe(true);
    expect(isIt({ booking_time: '2026-03-31T23:30:00+07:00' })).toBe(true);
    expect(isIt({ ...atTables, status_id: 7 }, forTables)).toBe(true);
  });

  test('an order whose guests have left the table doesn’t come from the request', () =>
    expect(isIt({ ...atTables, status_id: 5 }, forTables)).toBe(false));

  // 21:20:00 is 130 minutes and 15 seconds before the request, beyond the tolerance of 120
  // minutes. 23:30:16 isn't a whole minute, so it has to equal the sent time exactly and doesn't.
  test.each([
    ['of another type', { type: 1 }],
    ['of another customer', { customer_id: 3 }],
    ['for a second later', { booking_time: '2026-03-31 23:30:16' }],
    ['created hours before the request', { created_at: '2026-03-31 21:20:00' }],
    ['at a table that the request doesn’t name', { tables: [{ id: 4 }] }],
    ['that this phone has opened', { id: 7 }],
  ])('an order %s doesn’t come from the request', (_, fields) => expect(isIt(fields as RawOrder)).toBe(false));

  const rice = { id: 5, quantity: 2, note: 'ít cơm', has_extra: 8 };
  // Rice is sent twice with 2 portions each, which must match the single held line of '4.00'.
  const sent = { request: { ...request, slot: 4, product: [rice, ...product, rice] }, sentAt, openedIds: [] };
  const line = {
    product_id: 5,
    quantity: '4.00',
    note: 'ít cơm',
    product_extra_selected: { product_extra_id: 8, name: '' },
  };
  // The second dish has the note null here but '' in the request; both must count as the same
  // dish.
  const held = { slot: 4, order_details: [line, { product_id: 5, quantity: 0, note: null }] };
  // The line with a `parent_id` is left out of the sum; otherwise 8 portions of rice would be
  // compared with the 4 sent.
  test.each([
    ['merges equal dishes into one line', true, held],
    [
      'also lists the dishes of a combo',
      true,
      { ...held, order_details: [...held.order_details, { ...line, parent_id: 3 }] },
    ],
    ['is for another number of guests', false, { ...held, slot: 5 }],
    ['has one portion fewer', false, { ...held, order_details: [{ ...line, quantity: 3 }, held.order_details[1]!] }],
    ['has another extra', false, { ...held, order_details: [{ ...line, product_extra_selected: null }] }],
  ])('an order that %s comes from the request: %s', (_, isCreated, order) =>
    expect(isCreatedBy(sent, order)).toBe(isCreated),
  );

  // The filter keeps the changes that still count as the same order, and only the new time may
  // remain.
  test('the same order entered again may be for another time, but not for another guest', () => {
    const others = [{ type: 1 }, { restaurant_id: 2 }, { customer_id: 3 }, { table: [4] }, { product: [rice] }];
    const isSame = (fields: object) => isSameOrder(request, { ...request, ...fields });
    expect([{ time: '23:45:00' }, ...others].filter(isSame)).toEqual([{ time: '23:45:00' }]);
  });

  // Neither side has dishes and the guests match, so the note alone decides.
  test('a booking without dishes is recognised by its note', () => {
    const booking = { ...sent, request: { ...sent.request, product: [], note: 'Anh Minh' } };
    const notes = ['Anh Minh', 'Chị Lan', null];
    expect(notes.map((note) => isCreatedBy(booking, { slot: 4, note }))).toEqual([true, false, false]);
  });
});
