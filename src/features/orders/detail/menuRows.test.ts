/*
 * Checks which rows the menu tab shows, in which order and with which amounts, and how promotion
 * names are shortened. Orders pass through the real transformation from raw data, so the raw field
 * names and number formats are tested along with the rows. Sessions are small objects that add
 * only what a case needs.
 */
import { type RawOrderDetail, transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { appliedPromotionNames } from './appliedPromotionNames';
import { menuRows, shownLines } from './menuRows';

const dish = { name: 'Bia', price: 25000, need_to_be_processed: 1 };
const orderOf = (statuses: [number, parent?: number][], more: RawOrderDetail = {}) =>
  transformOrderDetail({
    id: 12,
    type: 3,
    status_id: 7,
    total_price: 25000,
    order_details: statuses.map(([status, parent_id], i) => ({
      id: i + 1,
      status,
      parent_id,
      product: dish,
      quantity: 1,
    })),
    ...more,
  });
const fresh = { id: '12', updatedOrderProductsAt: null, lastTimeCalculatePrice: 5 };
const ids = (lines: { id: unknown }[]) => lines.map(({ id }) => id);

test('dishes are sorted by what has to be done with them, and a combo’s dishes stay with it', () => {
  const order = orderOf([[5], [2], [3], [7], [1], [4], [6], [3], [5, 8], [2, 8]]);
  expect(ids(shownLines(order))).toEqual([6, 5, 3, 4, 8, 9, 10, 2, 1]);
});

test('unsaved changes show their own lines, including removed ones', () => {
  const order = orderOf([[2], [5]]);
  const added = { id: 'New_1', product: dish, edited: true } as unknown as OrderProduct;
  const [first, second] = order.orderProducts;
  const orderProducts = { New_1: added, 1: { ...first!, reasonCancel: 'Hết' }, 2: second! };
  expect(ids(shownLines(order, { ...fresh, orderProducts }))).toEqual(['New_1', 1, 2]);
  // An empty set of lines means that no dish is left; it must not fall back to the lines of the
  // order.
  expect(shownLines(order, { ...fresh, orderProducts: {} })).toEqual([]);
});

const move = { batch_id: 1, lines: [{}] };
/**
 * This deposit is also among the payments of `paidInAdvance`, yet the cases below expect a single
 * `transfer` row: a deposit must not be listed twice.
 */
const deposit = { id: 1, total_amount: '10000.00', is_deposit: 1 };
const transfer = { id: 2, received_amount: 5000, is_deposit: 0 };
const configuration = { enable_transfer_reconciliation: 1 };
const paidInAdvance = {
  deposits: [deposit],
  payments: [deposit, transfer],
  restaurant: { id: 1, name: '', configuration },
};
/**
 * The dishes changed at 9, after the price calculation at 5 in `fresh`, so the total counts as
 * outdated.
 */
const edited = { ...fresh, updatedOrderProductsAt: 9 };

test.each<[string, ReturnType<typeof orderOf>, typeof edited | null, string[]]>([
  ['dishes and their total', orderOf([[5]]), null, ['dish', 'addDishes', 'bill']],
  ['changed dishes, not yet in the total', orderOf([[5]]), edited, ['dish', 'addDishes', 'recalculate', 'bill']],
  [
    'dishes, and others moved to another order',
    orderOf([[5]], { transferred_out: [move] }),
    null,
    ['dish', 'movedOut', 'addDishes', 'bill'],
  ],
  [
    'all dishes moved to another order, and money paid in advance',
    orderOf([], { transferred_out: [move], ...paidInAdvance }),
    null,
    ['movedOut', 'transfer', 'deposit'],
  ],
  ['a deposit without dishes', orderOf([], { deposits: [deposit] }), null, []],
  [
    'dishes and a deposit',
    orderOf([[5]], { deposits: [deposit] }),
    null,
    ['dish', 'addDishes', 'bill', 'deposit', 'remaining'],
  ],
  [
    'dishes, a deposit and a recorded transfer',
    orderOf([[5]], paidInAdvance),
    null,
    ['dish', 'addDishes', 'bill', 'transfer', 'stillDue', 'deposit'],
  ],
])('rows of the menu tab: %s', (_, order, session, kinds) => {
  expect(menuRows(order, session, true).map(({ kind }) => kind)).toEqual(kinds);
});

// Without an amount from the service, 25000 less the deposit of 10000 leaves 15000. An amount from
// the service wins, and its text comes out as a number.
test.each([
  [undefined, 15000],
  ['12000', 12000],
])('with a remaining amount of %s from the service, %i is due after the deposit', (remaining_amount, amount) => {
  const order = orderOf([[5]], { deposits: [deposit], remaining_amount });
  expect(menuRows(order, null, true).at(-1)).toMatchObject({ amount });
});

test('the amount due for unsaved dishes is calculated from their new total', () => {
  const reconciled = { restaurant: { id: 1, name: '', configuration }, payments: [deposit, transfer] };
  const dueOf = (more: RawOrderDetail) => {
    const order = orderOf([[5]], { deposits: [deposit], remaining_amount: 15000, ...more });
    const rows = menuRows(order, { ...edited, bill: { ...order.bill, totalPrice: 75000 } }, true);
    return rows.find(({ kind }) => kind === 'remaining' || kind === 'stillDue');
  };
  // The saved 15000 is ignored: 75000 less the deposit of 10000 is 65000, and the transfer of 5000
  // brings it down to 60000.
  expect(dueOf({})).toMatchObject({ kind: 'remaining', amount: 65000 });
  expect(dueOf(reconciled)).toMatchObject({ kind: 'stillDue', amount: 60000 });
});

const named = (...names: unknown[]) => ({ applied_promotions: names.map((name) => ({ name })) });
const voucher_issue = { campaign: { name: ' Sinh nhật ' } };

// A number as a name, a null record and a bare string all count as having no name.
test.each<[Parameters<typeof appliedPromotionNames>[0], string[]]>([
  [undefined, []],
  [named('A', ' B ', '', 3), ['A', 'B']],
  [named('A', 'B', 'C', 'D'), ['A', 'B', 'C', 'D']],
  [named('A', 'B', 'C', 'D', 'E', 'F'), ['A', 'B', 'C', '… và 3 ưu đãi khác']],
  [{ ...named(''), voucher_issue }, ['Sinh nhật']],
  [{ applied_promotions: [null, 'A'], voucher_issue: {} }, []],
])('promotions of %j', (order, names) => {
  expect(appliedPromotionNames(order)).toEqual(names);
});
