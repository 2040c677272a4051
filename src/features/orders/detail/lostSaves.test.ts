/*
 * Follows one new dish through a save without an answer, using the real session store and the
 * record of lost saves. The steps share this state, so their order matters.
 */
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { newOrderLine } from '../productPicker/pickerLines';
import { lateDishes, lostSince, noteLostSave, sessionOf, settleLostSave } from './lostSaves';
import { aboutToSave } from './orderEdits';

const orderWith = (...beers: number[]) =>
  transformOrderDetail({
    id: 12,
    type: 3,
    status_id: 7,
    order_details: beers.map((id) => ({ id, product_id: 35, quantity: 1, status: 1 })),
  });
const beer = newOrderLine({ id: 35, name: 'Bia', price: 25000 } as never);

test('a dish that may have arrived late stays among the changes until the person says whose it is', () => {
  const session = {
    id: '12',
    updatedOrderProductsAt: 1,
    lastTimeCalculatePrice: 1,
    orderProducts: { [beer.id]: beer },
  };
  useOrderEditStore.setState({ editOrderSession: session });
  noteLostSave('12', aboutToSave(orderWith(), session));
  expect(settleLostSave('12', orderWith())).toMatchObject({ orderProducts: { [beer.id]: beer } });
  expect(lostSince('12')).toBeUndefined();
  expect(lateDishes('12', session, orderWith())).toEqual([]);

  // Naming the late dish leaves the session alone; only settling removes it.
  expect(lateDishes('12', session, orderWith(7))).toEqual(['Bia']);
  expect(sessionOf('12')).toMatchObject({ orderProducts: { [beer.id]: beer } });
  expect(settleLostSave('12', orderWith(7))).toBeNull();
});
