import { useState } from 'react';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasEdits } from '../orderEdits';
import { orderActionFacts } from './orderActionFacts';
import { orderActionRows } from './orderActionRows';

/** New dishes come from the menu, which only opens while the order can still take them. */
const hasNewDishes = ({ orderProducts }: EditOrderSession) =>
  Object.values(orderProducts ?? {}).some(({ id }) => typeof id !== 'number');

/**
 * True if there are changes that the action bar once offered to save and no longer does, because somebody has moved the
 * order on. New dishes among them would be served and never charged.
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
  // Changes kept during a new sign-in began while they could still be saved.
  const [wasOffered, setWasOffered] = useState(hasEdits(session));
  if (order && wasOffered !== (editing && (wasOffered || isOffered))) setWasOffered(!wasOffered);
  // The bill may be requested while the menu is open: its dishes join the changes only when it closes.
  return editing && !isOffered && (wasOffered || (wasOpen && hasNewDishes(session)));
}
