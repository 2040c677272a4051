/*
 * Checks the pure filter functions on two small groups that share a title but not an order.
 * Expected values are written as quantity and line ids, so a wrong total and a wrong line both
 * show up.
 */
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';
import { categoriesWithCount, countOfOrderFilter, filterByOrder, remainingCategoryFilter } from './queueFilters';

/**
 * The quantity is text, as the totals must add numbers: two lines give 3, not "1.51.5".
 */
const line = (id: number, more: Partial<ProcessProduct>) =>
  ({ id, quantity: '1.5', categories: [], ...more }) as unknown as ProcessProduct;
const soup = { id: 4, name: 'Lẩu' };
const grill = { id: 5, name: 'Đồ nướng' };
const groups: GroupedProcessProduct[] = [
  {
    key: 'Cơm chiên',
    order_id: 1,
    quantity: 6,
    products: [
      line(1, { order_type: 3, categories: [soup, grill] }),
      line(2, { order_type: 2, categories: [soup] }),
      line(3, { order_type: 0 }),
      line(4, {}),
    ],
  },
  { key: 'Cơm chiên', order_id: 2, products: [line(5, { order_type: 1 })] },
];

test('an order type filter shows only its lines and their total; lines without a type match no filter', () => {
  const shown = ([1, 2] as const).map((filter) =>
    filterByOrder(groups, filter).map(({ products, quantity }) => [quantity, ...products.map(({ id }) => id)]),
  );
  // Filter 1 drops the second group, which has no line left. Under filter 2 that group stays, and
  // its missing quantity stays undefined.
  expect(shown).toEqual([
    [[3, 1, 2]],
    [
      [1.5, 3],
      [undefined, 5],
    ],
  ]);
  expect(countOfOrderFilter(groups, 1)).toBe(2);
  expect(countOfOrderFilter(groups, 2)).toBe(2);
  // The very same array comes back, not a copy.
  expect(filterByOrder(groups, 0)).toBe(groups);
});

test('a line counts in each of its categories', () =>
  expect(categoriesWithCount(groups)).toEqual([
    { ...grill, count: 1 },
    { ...soup, count: 2 },
  ]));

const chips = [{ ...soup, count: 2 }];
test.each([
  ['is kept while it has dishes', 4, chips, 0, 4],
  ['is reset when its last dish leaves', 5, chips, 0, null],
  ['is kept while there are no categories at all', 5, [], 0, 5],
  ['for dishes at assembly is reset when the last one leaves', -1, chips, 0, null],
  ['for dishes at assembly is kept while there are some', -1, [], 1, -1],
])('a category filter %s', (_, filter, left, tinged, expected) =>
  expect(remainingCategoryFilter(filter, left, tinged)).toBe(expected),
);
