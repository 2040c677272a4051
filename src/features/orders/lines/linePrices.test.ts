/*
 * Checks how `salePrice` and `lineParts` price an order line. Two builders make the lines: `line`
 * gives one plain unit at 50000, and `onSale` puts such a line into a flash sale of 20 percent, so
 * each case states only what differs. The first table covers the price of one unit, the second the
 * split of a line into parts, and the last test the view of returned units. Some amounts are given
 * as texts, because the code must read both forms.
 */
import { lineParts, type PricedLine, salePrice } from './linePrices';

const line = (more: Partial<PricedLine>): PricedLine => ({ quantity: 1, product: { price: 50000 }, ...more });
/**
 * 20 percent of 50000 is 10000, so a unit costs 40000 unless a case overrides the discount.
 */
const onSale = (more: Partial<PricedLine>) =>
  line({ flashSaleId: 9, flashSaleDiscountType: 2, flashSaleDiscountAmount: 20, ...more });

// The first case has a discount but no `flashSaleId`, so the discount is ignored. With a cap of
// 5000 the cut of 10000 shrinks to 5000, hence 45000.
test.each([
  ['no flash sale', line({ flashSaleDiscountType: 1, flashSaleDiscountAmount: 10000 }), 50000],
  ['a discount by an amount', onSale({ flashSaleDiscountType: '1', flashSaleDiscountAmount: '10000.00' }), 40000],
  ['a discount in percent', onSale({}), 40000],
  ['a discount in percent above its cap', onSale({ flashSaleMaxDiscountAmount: '5000' }), 45000],
  ['a discount in percent below its cap', onSale({ flashSaleMaxDiscountAmount: 15000 }), 40000],
  ['an unknown kind of discount', onSale({ flashSaleDiscountType: 3 }), 50000],
  ['no product', { quantity: 1 }, 0],
])('the price of one unit with %s', (_, given, price) => expect(salePrice(given)).toBe(price));

/**
 * Turns each part into a short row, so that the expected values below read like a table.
 */
const parts = (given: PricedLine, isReturn = false) =>
  lineParts(given, isReturn).map(({ isFlash, quantity, price, total }) => [
    isFlash ? 'sale' : '',
    quantity,
    price,
    total,
  ]);

// With 5 units and at most 2 on sale, 3 remain at the base price; `flashSaleQuantity` 4 doesn't
// count, as the maximum is exceeded. With a gift, `flashSaleQuantity` decides, but never beyond
// the line's own quantity, which can leave a second part of 0 units.
test.each([
  [
    'all units at the sale price',
    onSale({ quantity: 2, flash_sale_max_discount_quantity: '2' }),
    [['sale', 2, 40000, 80000]],
  ],
  [
    'more than the sale allows',
    onSale({ quantity: 5, flash_sale_max_discount_quantity: '2', flashSaleQuantity: 4 }),
    [
      ['sale', 2, 40000, 80000],
      ['', 3, 50000, 150000],
    ],
  ],
  [
    'a flash sale with a gift',
    onSale({ quantity: 3, flashSaleQuantity: '1', giftQuantity: 1 }),
    [
      ['sale', 1, 40000, 40000],
      ['', 2, 50000, 100000],
    ],
  ],
  [
    'fewer units than were sold at the sale price',
    onSale({ quantity: 1, flashSaleQuantity: 2, giftQuantity: 1 }),
    [
      ['sale', 1, 40000, 40000],
      ['', 0, 50000, 0],
    ],
  ],
  ['a gift without a sale', line({ quantity: 3, giftQuantity: 1 }), [['', 3, 50000, 150000]]],
])('a line is split by price: %s', (_, given, expected) => expect(parts(given)).toEqual(expected));

// One returned unit gives a single part at the sale price. Without the flag the same line is split
// into 2 and 3 units.
test('the page of returned dishes shows only the returned units of a line', () => {
  const given = onSale({ quantity: 5, flash_sale_max_discount_quantity: 2, returned_quantity: '1' });
  expect(parts(given, true)).toEqual([['sale', 1, 40000, 40000]]);
  expect(parts(given)).toHaveLength(2);
});
