/*
 * Checks how the service's raw amounts become a bill, including strings, missing fields and no
 * input.
 */
import { readBillPreview } from './billPreview';

test('the discount is the price of the dishes plus shipping and fees, minus the total', () => {
  const products = [
    { quantity: 1.2, unit: 'Kg' },
    { quantity: 2.1, unit: 'Kg' },
    { name: 'Bia', quantity: '2', discount_price: '25000' },
  ];
  // 100000 + 20000 + 8000 − 118000 leaves a discount of 10000, and 1.2 + 2.1 + 2 gives 5.3 dishes.
  const bill = readBillPreview({
    products,
    price_original: '100000.00',
    price_ship: 20000,
    total_vat_export_fee: 8000,
    total_price: 118000,
  });
  expect(bill).toMatchObject({ dishCount: 5.3, subtotal: 100000, discount: 10000 });
  expect(bill.products).toMatchObject([
    { name: 'Món', quantity: 1.2, unit: 'Kg', price: 0 },
    { quantity: 2.1 },
    { name: 'Bia', quantity: '2', unitPrice: 25000 },
  ]);
  // 1 − 5 would be −4: a discount doesn't go below 0.
  expect(readBillPreview({ price_original: 1, total_price: 5 }).discount).toBe(0);
  expect(readBillPreview()).toMatchObject({ products: [], total: 0 });
});
