import { ORDER_TYPE, PROCESS_PRODUCT_STATUS, TINGED_FILTER_CATEGORY_ID } from '@/utils/orders/orderConstants';
import { groupCopier } from '../queue/groupCopies';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';

/** 0 all, 1 eaten here, 2 taken away or delivered. */
export type OrderFilter = 0 | 1 | 2;
export const ORDER_FILTER_NAMES = { 0: undefined, 1: 'Tại chỗ', 2: 'Mang về/Giao hàng' } as const;
/** The id of a menu category, `TINGED_FILTER_CATEGORY_ID` for dishes that wait for assembly, or null for all. */
export type CategoryFilter = number | null;

export type CategoryChip = { id: number; name: string; count: number };

type Groups = readonly GroupedProcessProduct[];
type Copier = ReturnType<typeof groupCopier>;

const { takeaway, delivery, reservation, now } = ORDER_TYPE;
const orderTypes = { 1: [now, reservation].map(String), 2: [takeaway, delivery].map(String) };

const isOfOrderFilter = (filter: 1 | 2) => (product: ProcessProduct) =>
  orderTypes[filter].includes(String(product.order_type));
const isTinged = ({ statusId }: ProcessProduct) => statusId === PROCESS_PRODUCT_STATUS.tinged.id;

/** Keeps the lines that pass. Groups left without lines are dropped. */
const keepLines = (groups: Groups, copy: Copier, passes: (product: ProcessProduct) => boolean) =>
  groups.flatMap((group) => {
    const kept = group.products.filter(passes);
    return kept.length ? [copy(group, kept)] : [];
  });

const copiers = { 1: groupCopier(), 2: groupCopier() };
const copyOfCategory = groupCopier();

export const filterByOrder = (groups: Groups, filter: OrderFilter): Groups =>
  filter === 0 ? groups : keepLines(groups, copiers[filter], isOfOrderFilter(filter));

export const filterByCategory = (groups: Groups, filter: CategoryFilter): Groups =>
  filter === null
    ? groups
    : keepLines(
        groups,
        copyOfCategory,
        filter === TINGED_FILTER_CATEGORY_ID
          ? isTinged
          : ({ categories }) => categories.some(({ id }) => id === filter),
      );

const countLines = (groups: Groups, counts: (product: ProcessProduct) => boolean) =>
  groups.reduce((count, { products }) => count + products.filter(counts).length, 0);

export const countOfOrderFilter = (groups: Groups, filter: 1 | 2) => countLines(groups, isOfOrderFilter(filter));
export const countTinged = (groups: Groups) => countLines(groups, isTinged);

/** The categories of the lines, sorted by name, each with its number of lines. */
export function categoriesWithCount(groups: Groups): CategoryChip[] {
  const chips = new Map<number, CategoryChip>();
  for (const { products } of groups)
    for (const { categories } of products)
      for (const { id, name } of categories) {
        const chip = chips.get(id);
        if (chip) chip.count++;
        else chips.set(id, { id, name, count: 1 });
      }
  return [...chips.values()].sort((a, b) => a.name.localeCompare(b.name));
}

/** Resets a category filter whose last dish has gone. Without any categories it stays: dishes may come back. */
export function remainingCategoryFilter(
  filter: CategoryFilter,
  chips: readonly CategoryChip[],
  tingedCount: number,
): CategoryFilter {
  if (filter === null) return null;
  if (filter === TINGED_FILTER_CATEGORY_ID) return tingedCount ? filter : null;
  return !chips.length || chips.some(({ id }) => id === filter) ? filter : null;
}
