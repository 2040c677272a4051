/*
 * Tests the unsaved changes to an order: how a session starts, how line edits copy and price the
 * lines, and how a newer version of the order is merged in. Each test starts with order 7 shown
 * and a fresh session for it. The clock is fake and moves on by a second after that, so the
 * expected times tell whether something was stamped at the start or by a later change.
 */
import { ORDER_EDIT_TYPE } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/orderTransforms';
import { useOrderEditStore } from './useOrderEditStore';

const now = 1_770_000_000_000;
const later = now + 1000;
const line = (id: number) => ({ id, name: `Món ${id}`, quantity: 1, totalPrice: 50_000, edited: false });
/**
 * Just the first line gets a product, and without one an edit doesn't recalculate the line's
 * total.
 */
const product = { price: 50_000, priceDiscount: 0 };
const order = { id: 7, orderProducts: [{ ...line(1), product }, line(2)] } as unknown as OrderDetail;

const { createEditOrderSession, setOrderDetail, updateEditOrderSession } = useOrderEditStore.getState();
/**
 * Reads the session anew each time, since every edit replaces the object.
 */
const session = () => useOrderEditStore.getState().editOrderSession!;

beforeEach(() => {
  jest.useFakeTimers({ now });
  setOrderDetail(order);
  // The id is a text here but a number in the order; the two must still match, or no lines would
  // be copied.
  createEditOrderSession({ id: '7' });
  // Has to follow the creation of the session, whose `lastTimeCalculatePrice` is expected to be
  // `now`.
  jest.setSystemTime(later);
});
afterAll(() => jest.useRealTimers());

test('a fresh session has only three fields: more would count as unsaved changes', () => {
  expect(session()).toEqual({ id: '7', updatedOrderProductsAt: null, lastTimeCalculatePrice: now });
});

// The unit price is 50,000, so 1.5 portions cost 75,000. A quantity that can't be read counts as 0
// for the total but stays in the line as typed.
test.each([
  ['2', 100_000],
  [1.5, 75_000],
  ['nhiều', 0],
])('the first change copies all lines, and %j portions cost %s', (quantity, totalPrice) => {
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.editOrderProduct, id: '1', data: { quantity } });
  expect(session()).toEqual({
    id: '7',
    updatedOrderProductsAt: later,
    lastTimeCalculatePrice: now,
    orderProducts: { 1: { ...line(1), product, quantity, totalPrice, edited: true }, 2: line(2) },
  });
});

test('editing a line of another order copies none of the shown order’s lines', () => {
  // Order 7 is still the one shown, so the edited line begins with nothing but the given fields.
  createEditOrderSession({ id: 8 });
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.editOrderProduct, id: 1, data: { note: 'ít cay' } });
  expect(session().orderProducts).toEqual({ 1: { note: 'ít cay', edited: true } });
});

test('a deleted new line is removed, a deleted saved one waits to be cancelled on the server', () => {
  const added = { ...line(3), id: 'New_3' };
  const edit = { type: ORDER_EDIT_TYPE.editOrderProduct, id: 'New_3', data: added };
  // Editing an id that no line has adds the line, after copying the two lines of the order.
  updateEditOrderSession(edit);
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.deleteOrderProduct, id: 'New_3', data: 'Nhầm' });
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.deleteOrderProduct, id: 2, data: 'Hết món' });
  // An unknown id must not create a line that holds only a reason for cancelling.
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.deleteOrderProduct, id: 99, data: 'Không có' });
  expect(session().orderProducts).toEqual({
    1: { ...line(1), product },
    2: { ...line(2), edited: true, reasonCancel: 'Hết món' },
  });
});

test('colleagues’ changes to the order are shown and priced, except on lines changed or cancelled here', () => {
  const dish = (id: number, more: object = {}) => ({ ...line(id), productId: id, ...more });
  const orderIs = (...orderProducts: object[]) => setOrderDetail({ ...order, orderProducts } as unknown as OrderDetail);
  orderIs(dish(1), dish(2), dish(3), dish(4));
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.editOrderProduct, id: 1, data: { note: 'ít cay' } });
  useOrderEditStore.getState().dropCancelledLine(4);
  jest.setSystemTime(later + 1000);

  orderIs(dish(1, { note: 'cay' }), dish(2, { statusId: 5 }), dish(3), dish(4));
  expect(session()).toMatchObject({
    updatedOrderProductsAt: later,
    orderProducts: { 1: { note: 'ít cay' }, 2: { statusId: 5 } },
  });
  expect(Object.keys(session().orderProducts!)).toEqual(['1', '2', '3']);

  orderIs(dish(1), dish(2), dish(5));
  expect(Object.keys(session().orderProducts!)).toEqual(['1', '2', '5']);
  expect(session().updatedOrderProductsAt).toBe(later + 1000);
});

test('order fields and a new bill are merged into the session, or start one', () => {
  const bill = { totalPrice: 1 } as never;
  // An edit without a type is merged as plain session fields.
  updateEditOrderSession({ bill, lastTimeCalculatePrice: later });
  // The undefined id must not overwrite the session's '7'.
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.info, data: { note: 'Gần cửa sổ', id: undefined } });
  expect(session()).toMatchObject({ id: '7', bill, lastTimeCalculatePrice: later, note: 'Gần cửa sổ' });

  useOrderEditStore.getState().resetEditOrderSession();
  // With no session left, the edit starts a fresh one, stamped with the current fake time.
  updateEditOrderSession({ type: ORDER_EDIT_TYPE.info, data: { id: 9, numbOfGuest: 4 } });
  expect(session()).toEqual({ id: 9, numbOfGuest: 4, updatedOrderProductsAt: null, lastTimeCalculatePrice: later });
});

test('a note callback is found by number and by text', () => {
  const save = () => {};
  useOrderEditStore.getState().setOnSaveNoteCallback(12, save);
  expect(useOrderEditStore.getState().getOnSaveNoteCallback('12')).toBe(save);
  // A plain object would find its inherited `constructor` here; the map finds nothing.
  expect(useOrderEditStore.getState().getOnSaveNoteCallback('constructor')).toBeNull();
});
