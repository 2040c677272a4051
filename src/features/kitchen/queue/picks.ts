import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';

type Ids = readonly (number | string)[];

const { waitingForProcessing, processing, tinged } = PROCESS_PRODUCT_STATUS;
const movable: readonly (number | undefined)[] = [waitingForProcessing.id, processing.id, tinged.id];

/** The first line speaks for its group. */
export const canPickLines = ({ products }: GroupedProcessProduct): boolean => movable.includes(products[0]?.statusId);

/** The picks that are still among the lines; the same list when all are. */
export function picksWithin(picks: Ids, products: readonly ProcessProduct[]): Ids {
  if (!picks.length) return picks;
  const ids = new Set(products.map(({ id }) => String(id)));
  const left = picks.filter((id) => ids.has(String(id)));
  return left.length === picks.length ? picks : left;
}

/** A tab's pick lists that hold lines which have left its queue, with what remains of each. */
export function outdatedPicks(
  listPickMap: Readonly<Record<string, Ids>>,
  tabKey: string,
  groups: readonly GroupedProcessProduct[],
): [key: string, left: Ids][] {
  const products = groups.flatMap((group) => group.products);
  return Object.entries(listPickMap)
    .filter(([key]) => key.startsWith(`${tabKey}_`))
    .map(([key, picks]): [string, Ids] => [key, picksWithin(picks, products)])
    .filter(([key, left]) => left !== listPickMap[key]);
}
