import { createContext } from 'react';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import { type GroupedProcessProduct, groupName } from '../data/processProducts';

/** A button for all lines of a group is another one when the lines are others. */
export const placeName = (group: GroupedProcessProduct): string =>
  `${groupName(group)}: ${group.products.map(({ id }) => id).join()}`;

/** Which group and line stands where on the board. */
export const queuePlaces = (groups: readonly GroupedProcessProduct[]): ReadonlyMap<string, string | number> =>
  new Map(
    groups.flatMap((group, column) => [
      [`${column}`, placeName(group)] as const,
      ...group.products.map(({ id }, row) => [`${column} ${row}`, id] as const),
    ]),
  );

/** Whether a tap was meant for what stood there a moment ago. */
export const QueueTapsContext = createContext<IsMisplacedTap>(() => false);
