/*
 * Tests the draft of a new order through the real store. Both tests share that store, and the
 * first ends with a reset, so the second starts from an empty draft.
 */
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { useCreateOrderStore } from './useCreateOrderStore';

/**
 * Call this anew for each check: every change makes a new state object, so a result kept earlier,
 * such as `start`, still shows the old values.
 */
const draft = useCreateOrderStore.getState;

test('changing the order type changes the form’s rows and keeps what was chosen', () => {
  const start = draft();
  draft().setTables([{ id: 1, name: 'Bàn 1' }]);
  draft().setOrderType(ORDER_TYPE.takeaway);
  expect(draft().orderInfoList).toEqual(['orderType', 'customer', 'restaurant', 'deliveryDate', 'note']);
  expect(draft().tables).toHaveLength(1);
  draft().reset();
  expect(draft()).toEqual(start);
  expect(draft().orderInfoList).toContain('table');
});

test('only a real change to the lines updates its time', () => {
  draft().setOrderProducts(undefined);
  expect(draft().updateOrderProductsAt).toBeNull();
  draft().editOrderProduct('New_1', { name: 'Phở' });
  draft().editOrderProduct('New_1', { quantity: 2 });
  expect(draft().orderProducts).toEqual({ New_1: { name: 'Phở', quantity: 2 } });
  expect(draft().updateOrderProductsAt).toEqual(expect.any(Number));
  draft().deleteOrderProduct('New_1');
  expect(draft().orderProducts).toEqual({});
});
