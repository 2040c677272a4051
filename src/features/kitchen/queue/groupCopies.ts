import { filterPendingFromGroupedList } from '@/features/orders/data/kitchenGroups';
import { sumLines, type GroupedProcessProduct, type ProcessProduct } from '../data/processProducts';

const areSame = (one: readonly ProcessProduct[], other: readonly ProcessProduct[]) =>
  one.length === other.length && one.every((product, i) => product === other[i]);

/**
 * Returns a function that copies a group with other lines, and updates a dish's totals. The same lines return the same
 * copy, so nothing rerenders. Use one copier for each purpose: it remembers only the last copy of a group.
 */
export function groupCopier() {
  const copies = new WeakMap<GroupedProcessProduct, GroupedProcessProduct>();
  return (group: GroupedProcessProduct, products: ProcessProduct[]): GroupedProcessProduct => {
    if (areSame(products, group.products)) return group;
    const known = copies.get(group);
    if (known && areSame(products, known.products)) return known;
    const copy = {
      ...group,
      products,
      ...(group.quantity !== undefined && { quantity: sumLines(products, 'quantity') }),
      ...(group.unitCount !== undefined && { unitCount: sumLines(products, 'selling_unit_count') }),
    };
    copies.set(group, copy);
    return copy;
  };
}

const copyWithoutPending = groupCopier();

/** The queue without the lines that this device has marked done. */
export const withoutPending = (groups: GroupedProcessProduct[], pendingIds: readonly (number | string)[]) =>
  pendingIds.length === 0
    ? groups
    : groups.flatMap((group) =>
        filterPendingFromGroupedList([group], pendingIds).map(({ products }) => copyWithoutPending(group, products)),
      );
