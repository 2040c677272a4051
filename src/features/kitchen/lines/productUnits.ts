import { roundDecimals } from '@/utils/decimals';
import type { GroupedProcessProduct } from '../data/processProducts';

type Countable = { unitType?: unknown; product_unit_type?: unknown; quantity?: number | string | null };

/** "2" is a unit for weighed dishes, with decimal quantities. A missing type counts as "1". */
export function normalizeUnitType(value: unknown): string {
  const text = String(value ?? '').trim();
  return text === '' || text === '0' ? '1' : text;
}

/** How many units of work a line counts for: its quantity, but 1 for a weighed dish. */
export function getProductUnitCount(line: Countable | null | undefined): number {
  if (!line) return 0;
  if (normalizeUnitType(line.unitType ?? line.product_unit_type) === '2') return 1;
  const quantity = Number(line.quantity);
  return Number.isFinite(quantity) && quantity > 0 ? quantity : 1;
}

/** Rounds the sum: a tiny rest, as in 0.1 + 0.2, would count as another unit. */
export const addUnits = (one: number, other: number): number => roundDecimals(one + other, 6);

export const sumUnits = (lines: readonly Countable[] | null | undefined): number =>
  (lines ?? []).reduce((total, line) => addUnits(total, getProductUnitCount(line)), 0);

export const getGroupUnitCount = (group: Pick<GroupedProcessProduct, 'products'> | null | undefined): number =>
  sumUnits(group?.products);
