import type { PickedTable } from '@/utils/transform/transformTable';
import { pickTable } from './pickTable';

const table = (id: number, orderId?: number): PickedTable => ({
  id,
  name: `A${id}`,
  order_table: orderId ? { id: orderId } : null,
});

test.each<[string, PickedTable[], PickedTable, string | undefined, number[]]>([
  ['a free table is added', [table(1)], table(2), undefined, [1, 2]],
  ['a chosen one is taken off', [table(1), table(2)], table(1), undefined, [2]],
  ['a served one is refused', [], table(1, 57), undefined, []],
  ["the order's own is added", [], table(1, 57), '57', [1]],
  ["another order's is refused", [], table(1, 58), '57', []],
  ["another order's is taken off", [table(1, 58)], table(1, 58), '57', []],
  ['a third is refused', [table(1), table(2)], table(3), undefined, [1, 2]],
  ['of three, one is taken off', [table(1), table(2), table(3)], table(3), '57', [1, 2]],
])('%s', (_, chosen, tapped, orderId, ids) => {
  expect(pickTable(chosen, tapped, orderId).map(({ id }) => id)).toEqual(ids);
});
