/*
 * Checks pickTable as a table of taps: each row has the tables already chosen, the tapped one, the
 * order being edited and the ids expected afterwards.
 */
import type { PickedTable } from '@/utils/transform/transformTable';
import { pickTable } from './pickTable';

/**
 * Without an order id the table is free, since `order_table` is null.
 */
const table = (id: number, orderId?: number): PickedTable => ({
  id,
  name: `A${id}`,
  order_table: orderId ? { id: orderId } : null,
});

// The order id is text, as in the route. The last row starts above the limit to show that the
// limit never blocks a removal.
test.each<[string, PickedTable[], PickedTable, string | undefined, number[]]>([
  ['a free table is added', [table(1)], table(2), undefined, [1, 2]],
  ['a chosen table is removed', [table(1), table(2)], table(1), undefined, [2]],
  ['a table with an order is refused', [], table(1, 57), undefined, []],
  ['a table of the same order is added', [], table(1, 57), '57', [1]],
  ['a table of another order is refused', [], table(1, 58), '57', []],
  ['a chosen table of another order is removed', [table(1, 58)], table(1, 58), '57', []],
  ['a third table is refused', [table(1), table(2)], table(3), undefined, [1, 2]],
  ['one of three chosen tables is removed', [table(1), table(2), table(3)], table(3), '57', [1, 2]],
])('after a tap in the list of tables, %s', (_, chosen, tapped, orderId, ids) => {
  expect(pickTable(chosen, tapped, orderId).map(({ id }) => id)).toEqual(ids);
});
