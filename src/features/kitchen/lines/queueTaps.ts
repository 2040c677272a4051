import { createContext } from 'react';
import type { IsMisplacedTap } from '@/components/steadyTaps';
import { type GroupedProcessProduct, groupName } from '../data/processProducts';

/**
 * Names a group's bulk button by its lines. After a change of the lines it counts as another button, so a tap that was
 * meant for the old lines is ignored.
 */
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
