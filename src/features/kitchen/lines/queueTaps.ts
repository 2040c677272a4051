import { createContext } from 'react';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import type { GroupedProcessProduct } from '../data/processProducts';

export const groupName = ({ order_id, key }: GroupedProcessProduct) => `${order_id} ${key}`;

/** Which group and line stands where on the board. */
export const queuePlaces = (groups: readonly GroupedProcessProduct[]): ReadonlyMap<string, string | number> =>
  new Map(
    groups.flatMap((group, column) => [
      [`${column}`, groupName(group)] as const,
      ...group.products.map(({ id }, row) => [`${column} ${row}`, id] as const),
    ]),
  );

/** Whether a tap was meant for what stood there a moment ago. */
export const QueueTapsContext = createContext<IsMisplacedTap>(() => false);
