import { useState } from 'react';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasEdits } from '../orderEdits';
import { orderActionFacts } from './orderActionFacts';
import { orderActionRows } from './orderActionRows';

/** Dishes out of the menu, which opens only for an order that can still take them. */
const hasNewDishes = ({ orderProducts }: EditOrderSession) =>
  Object.values(orderProducts ?? {}).some(({ id }) => typeof id !== 'number');

/**
 * Whether there are changes that the action bar offered to save and no longer does: somebody has moved the order on
 * since, and the dishes among them would be served and never charged.
 */
export function useStrandedEdits(
  order: OrderDetail | undefined,
  permissions: readonly string[],
  session: EditOrderSession | null,
): boolean {
  const isOffered =
    !!order && !!orderActionRows(orderActionFacts(order, permissions), true)?.some(({ key }) => key === 'save');
  const editing = !!order && hasEdits(session);
  const [wasOpen, setWasOpen] = useState(isOffered);
  if (isOffered && !wasOpen) setWasOpen(true);
  // Changes that have waited for a new sign-in were begun while they could be saved.
  const [wasOffered, setWasOffered] = useState(hasEdits(session));
  if (order && wasOffered !== (editing && (wasOffered || isOffered))) setWasOffered(!wasOffered);
  // The bill may be asked for while the menu is open: its dishes come only when it closes.
  return editing && !isOffered && (wasOffered || (wasOpen && hasNewDishes(session)));
}
