/*
 * Tests applying, listing and removing promotions on an order through the app's API. Each test
 * starts from reset data with the first person signed in.
 */
import { applyEnginePromotion, getEnginePromotions, removeEnginePromotion } from '@/services/apis/orderApi';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { order } from './data/orders';

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(1);
});

jest.mock('@/platform/files', () => ({}));

/**
 * The part of a rejected request that holds the service's code; `toMatchObject` ignores the rest
 * of the error.
 */
const refusal = (code: string) => ({ response: { data: { code } } });

test('two promotions exclude each other until one is removed', async () => {
  const order_id = 101;
  await applyEnginePromotion({ order_id, promotion_id: 1 });
  const { data } = await getEnginePromotions({ order_id });
  // An empty object matches any promotion, so only the first and third are checked: promotion 1
  // blocks promotion 3.
  expect(data.data?.promotions).toMatchObject([{ applied: true }, {}, { selectable: false, blocked_by: [1] }]);
  await expect(applyEnginePromotion({ order_id, promotion_id: 3 })).rejects.toMatchObject(
    refusal('PROMO_NOT_APPLICABLE'),
  );
  await removeEnginePromotion({ order_id, promotion_id: 1 });
  await applyEnginePromotion({ order_id, promotion_id: 3 });
  // Read from the stored order: only promotion 3 is left, and the discount is its own.
  expect(order(order_id)).toMatchObject({ promotion_ids: [3], discount_coupon: 49000 });
});

// The orders are chosen for their state: 102 has no customer, 265 is closed and 9 doesn't exist.
test.each([
  ['ORDER_NO_CUSTOMER', { order_id: 102, promotion_id: 1 }],
  ['ORDER_CLOSED', { order_id: 265, promotion_id: 1 }],
  ['ORDER_NOT_FOUND', { order_id: 9, promotion_id: 1 }],
  ['INVALID_CODE', { order_id: 101, code: 'XYZ' }],
])('a promotion is refused with %s: %j', async (code, request) => {
  await expect(applyEnginePromotion(request)).rejects.toMatchObject(refusal(code));
});
