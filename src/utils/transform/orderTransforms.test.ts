/*
 * Checks how records from the service become the app's objects, from single values up to whole
 * orders, list rows and bill rows. Small helpers add an id or the shared dish lines to a raw
 * record, so each case states just the fields it is about. Times without an offset are compared
 * with fixed UTC instants, so these tests pass where local time is UTC+7.
 */
import {
  type RawOrderDetail,
  type RawOrderProduct,
  shouldShowBill,
  transformCustomer,
  transformOrder,
  transformOrderDetail,
  transformOrderList,
  transformOrderProduct,
  transformProduct,
  transformRestaurant,
  transformRestaurantList,
  transformTable,
} from './orderTransforms';
import { date, flag, whole } from './readers';

// Numbers are truncated and texts are parsed up to the first character that doesn't fit, so '12.5'
// stops at the dot. Empty values give 0 before any parsing.
test.each([
  [12.5, 12],
  ['12.5', 12],
  ['7abc', 7],
  [' -3', -3],
  ['', 0],
  [null, 0],
  ['abc', NaN],
])('reads %j as the whole number %j', (value, expected) => expect(whole(value)).toBe(expected));

// A flag is a whole number other than 0. The text 'true' has no number, so it becomes NaN, and NaN
// > 0 is false.
test.each([
  [1, true],
  ['2', true],
  [0, false],
  ['0', false],
  [undefined, false],
  ['true', false],
])('reads %j as the flag %j', (value, expected) => expect(flag(value)).toBe(expected));

// A bare day must become local midnight, which is 17:00 UTC on the day before; Date.parse alone
// would take it as UTC. An explicit offset or Z wins over the local zone.
test.each([
  ['2024-05-01 10:00:00', '2024-05-01T03:00:00Z'],
  ['2024-05-01T10:00', '2024-05-01T03:00:00Z'],
  ['2024-05-01', '2024-04-30T17:00:00Z'],
  ['2024-05-01T10:00:00.000000Z', '2024-05-01T10:00:00Z'],
  ['2024-05-01 10:00:00+07:00', '2024-05-01T03:00:00Z'],
])('reads the time %s, in the phone’s time zone if it has no offset', (text, instant) =>
  expect(date(text)).toBe(Date.parse(instant)),
);
test('a missing or unreadable time is null', () => expect([date(''), date('hôm nay')]).toEqual([null, null]));

test('missing records have their defaults', () => {
  // A missing order, detail or line gives an empty object, so callers can read its fields without
  // a null check, but find them undefined.
  expect([transformOrder(), transformOrderDetail(null), transformOrderProduct()]).toEqual([{}, {}, {}]);
  expect(transformRestaurant(null)).toBeNull();
  expect(transformCustomer()).toEqual({ id: null, name: 'Khách lẻ', phone: null });
  expect(transformTable().nameWithType).toBe('');
  // Anything but a list gives an empty list, and a null restaurant is dropped.
  expect([transformOrderList({}), transformRestaurantList([null, { id: 1 }]).length]).toEqual([[], 1]);
});

describe('a dish line', () => {
  // Adds the id; the fields of the case come last and win.
  const line = (raw: RawOrderProduct) => transformOrderProduct({ id: 1, ...raw });

  test('a line’s total is its quantity times the discounted price', () => {
    const product = { price: 40000, price_discount: '30000' };
    // 1.5 × 30000 = 45000. The line's product.price is overwritten with the discounted price, so
    // later totals can use it directly.
    expect(line({ quantity: '1.5', product })).toMatchObject({
      totalPrice: 45000,
      product: { price: 30000, priceDiscount: 30000 },
    });
    // A discount of 0 means no discount, not a free dish.
    expect(line({ quantity: 1, product: { price: 40000, price_discount: 0 } }).totalPrice).toBe(40000);
  });

  test('gifts and flash sales don’t change a line’s total, and only weighed dishes keep fractions', () => {
    const promoted = { quantity: 3, gift_quantity: '1.0', flash_sale_quantity: '2.5', flash_sale_id: 9 };
    // Unit type 1 is counted in whole units: '1.0' becomes 1 and '2.5' becomes 2, while the total
    // stays 3 × 50000.
    const counted = line({ ...promoted, product: { price: 50000, unit_type: '1' } });
    expect(counted).toMatchObject({ totalPrice: 150000, giftQuantity: 1, flashSaleQuantity: 2, flashSaleId: 9 });
    // For other unit types the quantities stay as they were sent, texts included. No can_decimal
    // field is given here, so unit type 2 alone makes unitCanDecimal true.
    const weighed = line({ ...promoted, product: { price: 50000, unit_type: 2 } });
    expect(weighed).toMatchObject({ giftQuantity: '1.0', flashSaleQuantity: '2.5' });
    expect(weighed.product.unitCanDecimal).toBe(true);
  });

  // Status 2 moves on to 4 when the dish needs no preparation; a missing status counts as 1, and
  // status 3 is left alone.
  test.each([
    [2, 0, 4],
    [2, 1, 2],
    [undefined, 0, 1],
    [3, 0, 3],
  ])('a line in status %j with need_to_be_processed %j gets status %j', (status, need_to_be_processed, expected) =>
    expect(line({ status, product: { need_to_be_processed } }).statusId).toBe(expected),
  );

  // A reader that takes the number at the start of a text would give 15 for “15 phút”.
  test('a preparation time that isn’t only a number, such as “15 phút”, counts as 0', () =>
    expect(
      ['15', '15 phút', null].map((preparation_time) => transformProduct({ preparation_time }).preparationTime),
    ).toEqual([15, 0, 0]));
});

describe('an order in full', () => {
  const dish = { price: 25000, returnable: 1, need_to_be_processed: 1 };
  const lines: RawOrderProduct[] = [
    { id: 1, quantity: 3, returned_quantity: 1, status: 5, product: { ...dish, product_unit: { name: 'Chai' } } },
    { id: 2, quantity: 1, status: 6, product: dish },
    { id: 3, quantity: 0.3, returned_quantity: '0.1', parent_id: 1, status: 5, product: dish },
  ];
  const totals = (raw: RawOrderDetail) =>
    transformOrderDetail({ id: 1, type: 3, order_details: lines, ...raw }).orderProducts.map(
      ({ quantity, totalPrice }) => [quantity, totalPrice],
    );

  test('from billing on, returned units are subtracted from a line and its total', () => {
    expect(totals({ status_id: 8 })).toEqual([
      [3, 75000],
      [0.3, 7500],
    ]);
    // 3 − 1 = 2 gives 50000. 0.3 − 0.1 must be rounded to exactly 0.2, or the comparison would
    // fail on a floating-point remainder.
    expect(totals({ status_id: 9 })).toEqual([
      [2, 50000],
      [0.2, 5000],
    ]);
  });

  test('an order lists its cancelled, returned and returnable dishes', () => {
    const order = transformOrderDetail({ id: 1, type: 3, status_id: 9, order_details: lines });
    expect(order.cancelledOrderProducts.map(({ id }) => id)).toEqual([2]);
    // This list keeps the full quantities 3 and 0.3, although orderProducts of the same order has
    // 2 and 0.2.
    expect(order.returnedOrderProducts.map(({ id, quantity }) => [id, quantity])).toEqual([
      [1, 3],
      [3, 0.3],
    ]);
    expect(order.dataCanRefund.map(({ id, description }) => [id, description])).toEqual([
      [1, 'Đã lên 3 Chai'],
      [2, 'Đã lên 1 '],
    ]);
  });

  const booked = '2024-05-01 18:00:00';
  // The cases pin the order of the checks: address before tables, tables before a time alone. A
  // type of 0 is used when nothing else tells more, whereas an orderType of 0 is taken as it is.
  test.each<[string, RawOrderDetail, number | undefined]>([
    ['takeaway if it has a time, but no address or table', { type: 0, booking_time: booked }, 0],
    ['delivery if it has an address', { type: 0, booking_time: booked, address: '1 Lê Lợi' }, 1],
    ['takeaway if type 0 is its only field', { type: 0 }, 0],
    ['unknown without any data', {}, undefined],
    ['reservation if it has a table and a time', { tables: [{ id: 1 }], booking_time: booked }, 2],
    ['dine-in if it has a table, but no time', { tables: [{ id: 1 }] }, 3],
    ['kept if the order has been transformed before', { orderType: 0 }, 0],
  ])('the type of an order is %s', (_, raw, expected) => {
    const order = transformOrderDetail({ id: 1, status_id: 2, ...raw });
    expect(order.orderType).toBe(expected);
    // The booking time ends up in exactly one of the three date fields, depending on the type;
    // without a booking time all are null.
    expect([order.reservationDate, order.deliveryDate, order.takeAwayDate].filter(Boolean)).toHaveLength(
      raw.booking_time ? 1 : 0,
    );
  });

  test('what a status id means depends on the order’s type, and a text is no status id', () => {
    const status = (raw: RawOrderDetail) => transformOrderDetail({ id: 1, ...raw }).status?.title;
    expect(status({ type: 1, status_id: 2 })).toBe('Đang chế biến');
    expect(status({ type: 3, status_id: 2 })).toBe('Đã xác nhận thông tin');
    // Ids are compared strictly, so the text '5' finds no entry and the status is null.
    expect(status({ type: 3, status_id: '5' as never })).toBeUndefined();
  });

  test('a missing remaining amount is undefined, not 0', () =>
    expect(
      [0, '0', null, undefined].map((remaining_amount) => transformOrderDetail({ remaining_amount }).remaining_amount),
    ).toEqual([0, 0, undefined, undefined]));
});

describe('a row of the order list', () => {
  test('the order list cuts the fraction of a price, the order’s details round it', () => {
    const raw = { id: 1, type: 3 as const, total_price: '120.6' };
    // The list reads prices with whole, which truncates 120.6 to 120; the details use money, which
    // gives 121.
    expect([transformOrder(raw).totalPrice, transformOrderDetail(raw).totalPrice]).toEqual([120, 121]);
  });

  test('a reservation shows its tables once the guests are there', () => {
    const row = (status_id: number) =>
      transformOrder({ id: 1, type: 2, status_id, slot: '4', tables: [{ id: 1, name: '05', type: 1 }] });
    // Status 2 comes before the guests' arrival, so the tables are held back, while the number of
    // guests is already there.
    expect(row(2)).toMatchObject({ tables: null, numbOfGuest: 4 });
    expect(row(7).tables?.[0]?.nameWithType).toBe('Bàn 05');
  });

  // Without a customer_id the row gets the walk-in name, and 18:00 local time is 11:00 UTC.
  test('a takeaway order has type 0 and its pick-up time', () =>
    expect(transformOrder({ id: 1, type: 0, status_id: 2, booking_time: '2024-05-01 18:00:00' })).toMatchObject({
      orderType: 0,
      status: { title: 'Đang chế biến' },
      deliveryDate: Date.parse('2024-05-01T11:00:00Z'),
      customer: { name: 'Khách lẻ' },
    }));
});

test('a bill without fees shows only its total, any other its rows in order', () => {
  const bill = { priceOriginal: 100000, totalPrice: 100000, priceShip: 0 };
  // A shipping price of 0 is no fee, so the original price is left out too.
  expect(shouldShowBill(bill)).toEqual({ totalPrice: [100000] });
  const rows = shouldShowBill({ ...bill, priceShip: 15000, discountCoupon: 5000, couponCustomer: null });
  // Comparing entries instead of objects also checks the order of the rows, which toEqual ignores
  // for object keys.
  expect(Object.entries(rows!)).toEqual([
    ['priceOriginal', [100000]],
    ['priceShip', [15000]],
    ['discountCoupon', [5000, null]],
    ['totalPrice', [100000]],
  ]);
  expect([shouldShowBill({ totalPrice: 0 }), shouldShowBill(null)]).toEqual([null, null]);
});
