import { useState } from 'react';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import { editedFacts, factsOf, type OrderFact, type OrderFacts } from './orderFacts';

/**
 * The order's facts as the person last saw them. When the order is fetched again, the old facts stay while an editor
 * covers it, and those that the person has edited stay until they are saved or dropped.
 */
export function useSeenFacts(order: OrderDetail | undefined, session: EditOrderSession | null): OrderFacts {
  const isInFront = useScreenFocused();
  const [seen, setSeen] = useState<OrderFacts>(() => (order ? factsOf(order) : {}));
  if (!order) return seen;
  const edited = editedFacts(order, session);
  const isSeen = (fact: OrderFact) => seen[fact] === undefined || (isInFront && edited[fact] === undefined);
  const news = Object.entries(factsOf(order)).filter(
    ([fact, text]) => isSeen(fact as OrderFact) && seen[fact as OrderFact] !== text,
  );
  if (news.length) setSeen({ ...seen, ...Object.fromEntries(news) });
  return seen;
}
