/*
 * Checks how the raw orders of the kitchen queue become the groups on screen, by order or by dish.
 * The small builders `table` and `order` make raw records, and the tests read headings, totals,
 * defaults and the identity of the results. Identity matters because the grouping remembers what
 * it made of each raw object: passing the same object again has to give the same result, while a
 * copy counts as a new record.
 */
import type { ProcessOrderGroup, ProcessOrderTable } from '@/utils/orders/kitchenRecords';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { reportError } from '@/platform/crashReporter';
import { groupProcessProducts, unreadOrders } from './processProducts';

jest.mock('@/platform/crashReporter', () => ({ reportError: jest.fn() }));

// The test of malformed records runs once per grouping and expects exactly one report each time,
// so earlier calls must not count.
beforeEach(() => jest.clearAllMocks());

const { byOrder, byProduct } = PROCESS_PRODUCT_GROUPBY;
const table = (name: string, type?: number): ProcessOrderTable => ({ id: name, name, type });
/**
 * Type 3 is neither delivery nor takeaway, so such an order is headed by its tables if it has
 * named ones.
 */
const order = (id: number, more: Partial<ProcessOrderGroup> = {}): ProcessOrderGroup => ({
  order_id: id,
  order_code: `D${id}`,
  order_type: 3,
  receipt_id: null,
  ...more,
});

// The word stands once, and a table of the same kind adds only a space and its name: " 5" and " 6"
// joined by ", " give "Bàn 5,  6" with two spaces. A table without a type counts as "Bàn". Without
// named tables, or for types 0 and 1, the order's code is the heading.
test.each<[string, Partial<ProcessOrderGroup>]>([
  ['Bàn 5,  6', { tables: [table('5', 1), table('6', 1)] }],
  ['Bàn 5, Phòng VIP', { tables: [table('5', 1), table('VIP', 2)] }],
  ['Phòng VIP, Bàn 5', { tables: [table('VIP', 2), table('5', 1)] }],
  ['Bàn 5', { tables: [table('5')] }],
  ['D1', { tables: [] }],
  ['D1', { tables: [{ id: 5, name: null } as never] }],
  ['D1', { tables: [table('5', 1)], order_type: 0 }],
  ['D1', { tables: [table('5', 1)], order_type: 1 }],
  ['', { order_code: null }],
])('an order is headed "%s"', (key, more) => expect(groupProcessProducts([order(1, more)], byOrder)[0]!.key).toBe(key));

test('grouped by dish, a dish has one group for each order, with the total of its lines there', () => {
  const pho = { product_name: 'Phở bò', product_unit_name: 'tô' };
  const groups = groupProcessProducts(
    [
      order(1, {
        order_details: [
          { id: 1, ...pho, quantity: '1.5', selling_unit_count: 1 },
          { id: 2, quantity: 1 },
          { id: 3, ...pho, quantity: 2, selling_unit_count: '2' },
        ],
      }),
      order(2, { order_details: [{ id: 4, ...pho, quantity: null }] }),
    ],
    byProduct,
  );
  expect(
    groups.map(({ key, order_id, quantity, unitCount, unitName, products }) => [
      key,
      order_id,
      quantity,
      unitCount,
      unitName,
      products.map(({ id }) => id),
    ]),
  ).toEqual([
    ['Phở bò', 1, 3.5, 3, 'tô', [1, 3]],
    ['N/A', 1, 1, 0, '', [2]],
    ['Phở bò', 2, 0, 0, 'tô', [4]],
  ]);
});

test('a line gets its order’s tables, type and receipt, and defaults for missing fields', () => {
  const [group] = groupProcessProducts(
    [
      order(7, {
        receipt_id: 70,
        tables: [table('5')],
        order_details: [
          {
            id: 1,
            product_extras: [
              { id: 1, name: 'Ít cay' },
              { id: 2, name: 'Thêm hành' },
            ],
            kitchen_name: '  ',
            kitchen_area: '2' as never,
            receipt_id: null,
            categories: [{ id: '9', name: 'Nước' }],
          },
        ],
      }),
    ],
    byOrder,
  );
  // Only the first extra is kept. The line's null receipt gives way to the order's 70, and the
  // texts '2' and '9' become numbers.
  expect(group!.products[0]).toMatchObject({
    productExtra: { id: 1, name: 'Ít cay' },
    receiptId: 70,
    orderId: 7,
    order_type: 3,
    kitchenArea: 2,
    categories: [{ id: 9, name: 'Nước' }],
    quantity: 0,
    note: '',
    tables: [{ nameWithType: 'Bàn 5', num_of_seat: 0, description: '' }],
  });
  // `toMatchObject` ignores additional fields, so the absence of the blank kitchen name needs its
  // own check.
  expect(group!.products[0]).not.toHaveProperty('kitchenName');
});

test.each([byOrder, byProduct])('malformed records don’t hide the others ($name)', (mode) => {
  const odd = {
    tables: [null, table('5', 1)],
    order_details: [
      null,
      { id: 1, product_name: 7, kitchen_name: 12, note: 5, product_extras: [null], categories: [null], tables: 'x' },
      { id: 2, product_name: { vi: 'Phở' }, product_set_info: { name: {} }, parent_name: {}, product_unit_name: {} },
    ],
  };
  // Lines that are no array make the whole order unreadable, whereas a null among the lines or
  // tables is just skipped.
  const broken = order(3, { order_details: { 0: { id: 9 } } as never });
  const list = [null, order(1, odd as never), broken, order(2, { order_details: [{ id: 3 }] })];
  const read = () => groupProcessProducts(list, mode).flatMap(({ products }) => products);
  expect(read().map(({ id }) => id)).toEqual([1, 2, 3]);
  expect(read()[0]).toMatchObject({ name: '7', kitchenName: '12', note: '5', tables: [{ nameWithType: 'Bàn 5' }] });
  expect(read()[1]).toMatchObject({ name: '', parentName: '', productSetInfo: null, unit: '' });
  expect(unreadOrders(list)).toEqual(['D3']);
  // The queue was read three times, but an order that failed once is remembered and not reported
  // again. The null entry isn't reported at all.
  expect(jest.mocked(reportError).mock.calls).toEqual([[expect.any(Error), { order: 3 }]]);
});

test.each([byOrder, byProduct])('lines and groups that a push doesn’t change stay the same objects ($name)', (mode) => {
  const still = order(1, { order_details: [{ id: 1, product_name: 'Phở' }] });
  // Both lines have the same name, so that grouping by dish also puts them into one group and the
  // indexes below fit both modes.
  const [same, other] = [
    { id: 2, product_name: 'Bún' },
    { id: 3, product_name: 'Bún' },
  ];
  const before = groupProcessProducts([still, order(2, { order_details: [same, other] })], mode);
  // Order 2 is a new object that still holds the raw line `same`, as after a push that changed
  // only the other line. The orders also swap places, so reuse can't depend on the position.
  const after = groupProcessProducts([order(2, { order_details: [same, { ...other, note: 'Gấp' }] }), still], mode);
  expect(after[1]).toBe(before[0]);
  expect(after[0]!.products[0]).toBe(before[1]!.products[0]);
  expect(after[0]!.products[1]!.note).toBe('Gấp');
});

test.each([undefined, null, {}, 'x'])('%j has no groups', (list) =>
  expect(groupProcessProducts(list, byOrder)).toEqual([]),
);
