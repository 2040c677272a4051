import { useState } from 'react';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderActionFacts } from './orderActionFacts';
import { orderActionRows } from './orderActionRows';

/**
 * Whether there are changes that the action bar offered to save and no longer does: somebody has moved the order on
 * since, and the dishes among them would be served and never charged.
 */
export function useStrandedEdits(
  order: OrderDetail | undefined,
  permissions: readonly string[],
  editing: boolean,
): boolean {
  const rows = order && editing ? orderActionRows(orderActionFacts(order, permissions), true) : null;
  const isOffered = !!rows?.some(({ key }) => key === 'save');
  const [wasOffered, setWasOffered] = useState(false);
  if (wasOffered !== (editing && (wasOffered || isOffered))) setWasOffered(!wasOffered);
  return editing && wasOffered && !isOffered;
}
