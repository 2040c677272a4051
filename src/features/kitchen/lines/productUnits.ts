import { roundDecimals } from '@/utils/decimals';
import type { GroupedProcessProduct } from '../data/processProducts';

type Countable = { unitType?: unknown; product_unit_type?: unknown; quantity?: number | string | null };

/** "1" when the unit says nothing; "2" is one that takes decimal quantities. */
export function normalizeUnitType(value: unknown): string {
  const text = String(value ?? '').trim();
  return text === '' || text === '0' ? '1' : text;
}

/** How much work a line is: its quantity, but 1 when that is weighed. */
export function getProductUnitCount(line: Countable | null | undefined): number {
  if (!line) return 0;
  if (normalizeUnitType(line.unitType ?? line.product_unit_type) === '2') return 1;
  const quantity = Number(line.quantity);
  return Number.isFinite(quantity) && quantity > 0 ? quantity : 1;
}

/** Sums of decimals leave traces that must not count as another unit. */
export const addUnits = (one: number, other: number): number => roundDecimals(one + other, 6);

export const sumUnits = (lines: readonly Countable[] | null | undefined): number =>
  (lines ?? []).reduce((total, line) => addUnits(total, getProductUnitCount(line)), 0);

export const getGroupUnitCount = (group: Pick<GroupedProcessProduct, 'products'> | null | undefined): number =>
  sumUnits(group?.products);
