/*
 * Checks the way from a menu file to the dishes that the app stores: number texts become numbers,
 * odd values get defaults without NaN, and null entries disappear. A file that isn't a list must
 * throw rather than pass for an empty menu.
 */
import { type MenuFileProduct, parseProduct, parseProductList } from './productTransform';

test('all fields of a dish are read, also from numbers sent as texts', () => {
  const file: MenuFileProduct = {
    id: '7',
    short_name: 'TSN',
    name: 'Tôm sú nướng',
    price: '690000',
    price_discount: '650000',
    product_unit_id: '4',
    product_unit: { name: 'Kg', type: '2' },
    selling_unit_type: '1',
    product_extras: [{ id: 1, name: 'Ít cay' }],
    preparation_time: 15,
    need_to_be_processed: '1',
    returnable: 0,
    restaurant_ids: [3, 12],
    best_seller: 1,
    is_product_set: 'true',
    product_set_items: [{ id: 1, name: 'Tôm', quantity: 2 }],
  };
  // The unit has no id of its own and takes 4 from product_unit_id, but keeps its type as the text
  // '2'. 'true' contains no number, so isProductSet is false.
  expect(parseProduct(file)).toEqual({
    id: 7,
    shortName: 'TSN',
    name: 'Tôm sú nướng',
    price: 690000,
    priceDiscount: 650000,
    unitId: 4,
    sellingUnitType: 1,
    productExtras: [{ id: 1, name: 'Ít cay' }],
    preparationTime: 15,
    needProcess: true,
    returnable: false,
    restaurantIds: '3,12',
    isBestSeller: true,
    unitName: 'Kg',
    productUnit: { id: 4, name: 'Kg', type: '2' },
    isProductSet: false,
    productSetItems: [{ id: 1, name: 'Tôm', quantity: 2 }],
  });
});

test('a dish with hardly any fields has no discount, unit or set, and no NaN', () => {
  // A price without digits parses to NaN and is stored as 0; a discount of 0 becomes null.
  const product = parseProduct({ id: 7, name: 'Khăn lạnh', price: 'miễn phí', price_discount: 0, restaurant_ids: [] });
  expect(product).toMatchObject({ shortName: '', price: 0, priceDiscount: null, restaurantIds: '', productExtras: [] });
  expect([product.productUnit, product.unitName, product.productSetItems]).toEqual([undefined, undefined, undefined]);
});

test('an error message instead of a menu throws', () => expect(() => parseProductList({ message: 'x' })).toThrow());

test('nulls among dishes and their extras are left out', () => {
  const dish = { id: 1, name: 'Phở', product_extras: [null, { id: 5, name: 'Thêm bánh' }] };
  // The null comes first in both lists, so mapping before filtering would fail on it.
  const [product, ...others] = parseProductList([null, dish]);
  expect([product!.productExtras, others]).toEqual([[{ id: 5, name: 'Thêm bánh' }], []]);
});
