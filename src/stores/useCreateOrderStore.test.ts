import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { useCreateOrderStore } from './useCreateOrderStore';

const draft = useCreateOrderStore.getState;

test('another order type changes the rows, not what was chosen; a reset brings back dine-in', () => {
  const start = draft();
  draft().setTables([{ id: 1, name: 'Bàn 1' }]);
  draft().setOrderType(ORDER_TYPE.takeaway);
  expect(draft().orderInfoList).toEqual(['orderType', 'customer', 'restaurant', 'deliveryDate', 'note']);
  expect(draft().tables).toHaveLength(1);
  draft().reset();
  expect(draft()).toEqual(start);
  expect(draft().orderInfoList).toContain('table');
});

test('every change to the lines says when, and only a change', () => {
  draft().setOrderProducts(undefined);
  expect(draft().updateOrderProductsAt).toBeNull();
  draft().editOrderProduct('New_1', { name: 'Phở' });
  draft().editOrderProduct('New_1', { quantity: 2 });
  expect(draft().orderProducts).toEqual({ New_1: { name: 'Phở', quantity: 2 } });
  expect(draft().updateOrderProductsAt).toEqual(expect.any(Number));
  draft().deleteOrderProduct('New_1');
  expect(draft().orderProducts).toEqual({});
});
