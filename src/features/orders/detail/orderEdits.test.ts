/*
 * Checks how unsaved changes become requests, and what is left of them when a save got no answer.
 * The second half plays through lost answers: `aboutToSave` records the order and the session at
 * the time of sending, then `unsavedRest` compares that record with the order as fetched later.
 * What the order already shows must not be sent again, and what it lacks must be kept. Orders are
 * built from raw data and sessions by small helpers, so each case states only what differs.
 */
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { aboutToSave, amountRequest, buildOrderUpdate, hasEdits, knownLines, unsavedRest } from './orderEdits';

const beer = { id: 35, name: 'Bia', price: 25000 };
/**
 * Each line gets a stamp of its own. A test that gives another `updated_at` presents the line as
 * changed by somebody else.
 */
const saved = (id: number, more: object = {}) => ({
  id,
  product_id: 35,
  product: beer,
  quantity: 2,
  status: 1,
  updated_at: `stamp ${id}`,
  ...more,
});
const orderWith = (...order_details: object[]) => orderOf({ order_details });
const orderOf = (more: RawOrderDetail) =>
  transformOrderDetail({
    id: 12,
    type: 3,
    status_id: 7,
    slot: 4,
    note: 'Ghế cao',
    tables: [{ id: 1, name: '01' }],
    update_at: 'loaded',
    ...more,
  });

/**
 * These three fields are what a session has at its start. `hasEdits` goes by the number of fields,
 * and the last test skips exactly three, so a field added here would affect both.
 */
const fresh = { id: '12', updatedOrderProductsAt: null, lastTimeCalculatePrice: 1 };
const added = (id: string, more: Partial<OrderProduct> = {}): OrderProduct => ({
  id,
  productId: 35,
  product: beer as never,
  quantity: 2,
  note: '',
  productExtras: [],
  productExtra: null,
  edited: true,
  ...more,
});
/**
 * Lines are keyed by their id, as in the store. The later `updatedOrderProductsAt` marks the
 * dishes as changed, but whether a line is sent depends on its own `edited`.
 */
const sessionWith = (...lines: OrderProduct[]): EditOrderSession => ({
  ...fresh,
  updatedOrderProductsAt: 2,
  orderProducts: Object.fromEntries(lines.map((line) => [line.id, line])),
});
/**
 * Without `edited`, a changed line would be left out of the request.
 */
const edit = (line: OrderProduct | undefined, change: Partial<OrderProduct>) => ({ ...line!, ...change, edited: true });

test('a session has edits once it has more fields than at its start', () => {
  expect([null, fresh, { ...fresh, numbOfGuest: 4 }].map(hasEdits)).toEqual([false, false, true]);
});

describe('what a save sends', () => {
  const order = orderWith(saved(1), saved(2));

  test('a save sends only edited lines, new ones without an id, and the facts that the order keeps', () => {
    const [first, second] = order.orderProducts;
    // The second line is handed over unedited and must be missing from the request. The unit count
    // is set on one line only and must appear only there.
    const session = sessionWith(edit(first, { quantity: 3, sellingUnitCount: 5 }), second!, added('New_1'));
    expect(buildOrderUpdate('12', order, session)).toEqual({
      update: {
        order_id: '12',
        update_at: 'loaded',
        slot: 4,
        table: [1],
        order_detail: [
          {
            id: 1,
            product_id: 35,
            quantity: 3,
            note: null,
            has_extra: null,
            reason_cancel: null,
            status: 1,
            updated_at: 'stamp 1',
            selling_unit_count: 5,
          },
          { id: null, product_id: 35, quantity: 2, note: '', has_extra: null, reason_cancel: null },
        ],
      },
    });
  });

  // A note travels in a request of its own, so a change to note and guests needs two. An empty
  // note differs from “Ghế cao” and counts as a deletion, while repeating the saved value sends
  // nothing.
  test.each<[string, EditOrderSession, string[]]>([
    ['no edits', fresh, []],
    ['unchanged lines', sessionWith(...order.orderProducts), []],
    ['an unchanged note', { ...fresh, note: 'Ghế cao' }, []],
    ['a deleted note', { ...fresh, note: '' }, ['note']],
    ['an unchanged number of guests', { ...fresh, numbOfGuest: 4 }, []],
    ['more guests', { ...fresh, numbOfGuest: 5 }, ['update']],
    ['more guests and a note', { ...fresh, numbOfGuest: 5, note: 'Sinh nhật' }, ['note', 'update']],
  ])('requests for a save with %s', (_, session, parts) => {
    expect(Object.keys(buildOrderUpdate('12', order, session))).toEqual(parts);
  });

  // Chosen times are held in UTC but sent in local time, seven hours ahead: 12:15 becomes 19:15. A
  // delivery must not send `table` at all.
  test.each([
    ['its earlier time if no other is chosen', {}, '2030-01-02', '18:30:00'],
    ['the time chosen for it', { deliveryDate: '2030-01-03T12:15:00.000Z' }, '2030-01-03', '19:15:00'],
    ['no time if it has none', {}, undefined, undefined],
  ])('a delivery is saved with %s', (_, held, date, time) => {
    const booking_time = date && '2030-01-02 18:30:00';
    const delivery = orderOf({ type: 1, address: 'x', booking_time, order_details: [saved(1)] });
    const { update } = buildOrderUpdate('12', delivery, { ...sessionWith(added('New_1')), ...held });
    expect([update!.date, update!.time, 'table' in update!]).toEqual([date, time, false]);
  });

  // From billing on, quantities are shown without returned bottles, but not in a session that began before.
  test.each([
    [8, 5],
    [9, 2],
  ])('a save counts returned units, too, if the edit began in status %i', (status_id, shown) => {
    // Five were ordered and three returned. Status 8 still shows 5, while status 9 shows 5 - 3 =
    // 2.
    const billed = orderOf({ status_id, order_details: [saved(1, { quantity: 5, returned_quantity: 3 })] });
    expect(billed.orderProducts[0]!.quantity).toBe(shown);
    const session = sessionWith(edit(billed.orderProducts[0], { note: 'lạnh' }));
    // The order is in status 9 by the time of the save, whichever quantity the session holds. Both
    // 5 and 2 must lead to 5; adding the returned units to a line that already includes them would
    // give 8.
    const { update } = buildOrderUpdate('12', orderOf({ ...billed, status_id: 9 } as object), session);
    expect(update!.order_detail[0]!.quantity).toBe(5);
  });
});

// The cancelled dish leaves no gap in the numbering: the third line becomes number 1. The combo's
// dish is sent although its quantity is 0.
test('a price request numbers its dishes, includes those of a combo and leaves out cancelled ones', () => {
  const lines = [
    added('New_1'),
    added('New_2', { reasonCancel: 'Hết' }),
    added('New_3', { productId: 12, quantity: 0, parentId: 7 }),
  ];
  expect(amountRequest('12', lines)).toEqual({
    order_id: '12',
    'product[0][id]': 35,
    'product[0][quantity]': 2,
    'product[1][id]': 12,
    'product[1][quantity]': 0,
  });
});

describe('after an answer got lost', () => {
  const order = orderWith(saved(1), saved(2));
  const [first, second] = order.orderProducts;
  // Reduces a session to id and quantity of its edited lines. Null stays null, which tells
  // “nothing left to save” from a session without edited lines.
  const linesOf = (session: EditOrderSession | null) =>
    session &&
    Object.values(session.orderProducts ?? {})
      .filter(({ edited }) => edited)
      .map(({ id, quantity }) => [id, quantity]);

  test.each<[string, OrderProduct[], ReturnType<typeof orderOf>, (string | number)[][] | null]>([
    ['a dish that has arrived is not ordered again', [added('New_1')], orderWith(saved(1), saved(2), saved(3)), null],
    [
      'a dish that has arrived and been cancelled is not ordered again',
      [added('New_1')],
      orderWith(saved(1), saved(2), saved(3, { status: 6 })),
      null,
    ],
    ['a dish that has not arrived is kept for the next save', [added('New_1')], order, [['New_1', 2]]],
    [
      'one dish that has arrived counts for only one of two equal dishes',
      [added('New_1'), added('New_2')],
      orderWith(saved(1), saved(2), saved(3)),
      [['New_2', 2]],
    ],
    [
      'a dish isn’t taken for one with another quantity or note from another phone',
      [added('New_1')],
      orderWith(saved(1), saved(2), saved(3, { quantity: 1 }), saved(4, { note: 'lạnh' })),
      [['New_1', 2]],
    ],
    [
      'a saved quantity is not sent again',
      [edit(first, { quantity: 5 })],
      orderWith(saved(1, { quantity: 5 }), saved(2)),
      null,
    ],
    ['an unsaved quantity is kept for the next save', [edit(first, { quantity: 5 })], order, [[1, 5]]],
    [
      'a saved cancellation is not sent again',
      [edit(second, { reasonCancel: 'Hết' })],
      orderWith(saved(1), saved(2, { status: 6 })),
      null,
    ],
    ['an unsaved cancellation is kept for the next save', [edit(second, { reasonCancel: 'Hết' })], order, [[2, 2]]],
  ])('after a lost answer: %s', (_, lines, found, expected) => {
    const session = sessionWith(...lines);
    expect(linesOf(unsavedRest(session, aboutToSave(order, session), found))).toEqual(expected);
  });

  test('a changed quantity doesn’t count as saved if a colleague had set the same quantity before', () => {
    const session = sessionWith(edit(first, { quantity: 3 }));
    // The order has the quantity 3 both before the save and after it, with the same stamp. Nothing
    // shows that the save arrived, so the edit is kept.
    const theirs = orderWith(saved(1, { quantity: 3, updated_at: 'theirs' }), saved(2));
    expect(linesOf(unsavedRest(session, aboutToSave(theirs, session), theirs))).toEqual([[1, 3]]);
  });

  test('an edit made after a lost save changes the dish that has arrived', () => {
    const lost = aboutToSave(order, sessionWith(added('New_1')));
    const since = sessionWith(added('New_1', { quantity: 3 }), added('New_2', { note: 'lạnh' }));
    const rest = unsavedRest(since, lost, orderWith(saved(1), saved(2), saved(3)));
    expect(linesOf(rest)).toEqual([
      [3, 3],
      ['New_2', 2],
    ]);
  });

  test('a dish that was dropped after a lost save and added again is ordered only once', () => {
    const lost = aboutToSave(order, sessionWith(added('New_1')));
    const arrived = orderWith(saved(1), saved(2), saved(3));
    // `New_2` equals the lost `New_1`, which is no longer in the session, so the arrived line
    // stands for it. If both are present, the line belongs to `New_1` and `New_2` is really a
    // second dish.
    expect(unsavedRest(sessionWith(added('New_2')), lost, arrived)).toBeNull();
    expect(linesOf(unsavedRest(sessionWith(added('New_1'), added('New_2')), lost, arrived))).toEqual([['New_2', 2]]);
  });

  test('a dish that arrives after the first look-up is found by the next one', () => {
    const session = sessionWith(added('New_1'), added('New_2', { note: 'lạnh' }));
    const lost = aboutToSave(order, session);
    const half = orderWith(saved(1), saved(2), saved(3));
    const rest = unsavedRest(session, lost, half);
    expect(linesOf(rest)).toEqual([['New_2', 2]]);
    const whole = orderWith(saved(1), saved(2), saved(3), saved(4, { note: 'lạnh' }));
    expect(unsavedRest(rest!, { lines: lost.lines, known: knownLines(half) }, whole)).toBeNull();
  });

  // The facts other than dishes are compared by value with the fetched order. For the time, 11:30
  // UTC has to be recognised as 18:30 in `booking_time`.
  test.each<[string, Partial<EditOrderSession>, RawOrderDetail, string[]]>([
    ['a saved number of guests is not sent again', { numbOfGuest: 6 }, { slot: 6 }, []],
    ['an unsaved number of guests is kept for the next save', { numbOfGuest: 6 }, {}, ['numbOfGuest']],
    [
      'a saved time is not sent again',
      { reservationDate: '2030-01-02T11:30:00.000Z' },
      { type: 2, booking_time: '2030-01-02 18:30:00' },
      [],
    ],
    [
      'an unsaved time is kept for the next save',
      { reservationDate: '2030-01-02T11:30:00.000Z' },
      { type: 2 },
      ['reservationDate'],
    ],
    ['a saved note is not sent again', { note: 'Sinh nhật' }, { note: 'Sinh nhật' }, []],
    ['an unsaved note is kept for the next save', { note: 'Sinh nhật' }, {}, ['note']],
  ])('after a lost answer: %s', (_, held, found, left) => {
    const session = { ...fresh, ...held };
    const rest = unsavedRest(session, aboutToSave(order, session), orderOf(found));
    // With nothing left the result is null, and `fresh` stands in so that the list of remaining
    // fields is empty.
    expect(Object.keys(rest ?? fresh).slice(3)).toEqual(left);
  });
});
