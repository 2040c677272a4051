import { isAtStage } from '@/utils/orders/dishStage';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';

type Ids = readonly (number | string)[];

/** The status of the first line decides for the whole group. */
export const canPickLines = ({ products }: GroupedProcessProduct): boolean =>
  isAtStage(products[0]?.statusId, 'queued', 'inKitchen');

/** Picks are stored by order, not by title: the title changes with the table. */
export const listPickKeyOf = (tabKey: string, { order_id, key }: GroupedProcessProduct): string =>
  `${tabKey}_${order_id ?? key}`;

/** The picks whose lines are still there. Returns the same list if all are. */
export function picksWithin(picks: Ids, products: readonly ProcessProduct[]): Ids {
  if (!picks.length) return picks;
  const ids = new Set(products.map(({ id }) => String(id)));
  const left = picks.filter((id) => ids.has(String(id)));
  return left.length === picks.length ? picks : left;
}

/** A tab's pick lists with lines that their order no longer shows, each with the picks that remain. */
export function outdatedPicks(
  listPickMap: Readonly<Record<string, Ids>>,
  tabKey: string,
  groups: readonly GroupedProcessProduct[],
): [key: string, left: Ids][] {
  return Object.entries(listPickMap)
    .filter(([key]) => key.startsWith(`${tabKey}_`))
    .map(([key, picks]): [string, Ids] => {
      const products = groups.filter((group) => listPickKeyOf(tabKey, group) === key).flatMap((each) => each.products);
      return [key, picksWithin(picks, products)];
    })
    .filter(([key, left]) => left !== listPickMap[key]);
}
