import type { PickedTable } from '@/utils/transform/transformTable';

export const TABLE_LIMIT = 2;

/** The chosen tables after a tap on one. A table with another order can be removed, but not added. */
export function pickTable(
  chosen: readonly PickedTable[],
  table: PickedTable,
  /** The order whose tables are chosen; none for a new order. */
  targetOrderId?: string,
): readonly PickedTable[] {
  if (chosen.some(({ id }) => id === table.id)) return chosen.filter(({ id }) => id !== table.id);
  const order = table.order_table;
  if (order && (!targetOrderId || String(order.id) !== targetOrderId)) return chosen;
  return chosen.length < TABLE_LIMIT ? [...chosen, table] : chosen;
}
