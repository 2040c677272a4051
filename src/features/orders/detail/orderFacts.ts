import dayjs from 'dayjs';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { heldDate, orderDate } from './orderEdits';

/** What several phones may change in one order besides its dishes. Texts, so that they can be shown and compared. */
export type OrderFact = 'note' | 'guests' | 'time' | 'tables';
export type OrderFacts = Partial<Record<OrderFact, string>>;

const timeText = (time: number | string | null | undefined) => (time ? dayjs(time).format('DD/MM/YYYY HH:mm') : '');
const tableText = (tables: readonly { name: string }[] | null | undefined) =>
  (tables ?? [])
    .map(({ name }) => name)
    .sort()
    .join(', ');

export const factsOf = (order: OrderDetail): OrderFacts => ({
  note: order.note ?? '',
  guests: String(order.numbOfGuest ?? 0),
  time: timeText(orderDate(order)),
  tables: tableText(order.tables),
});

/** The facts that this phone has changed, as a save would make them. */
export function editedFacts({ orderType }: OrderDetail, session: EditOrderSession | null): OrderFacts {
  const { note, numbOfGuest, tables } = session ?? {};
  const at = session && heldDate(orderType, session);
  return {
    ...(note !== undefined && { note: note ?? '' }),
    ...(numbOfGuest !== undefined && { guests: String(numbOfGuest) }),
    ...(at && { time: timeText(at) }),
    ...(tables && { tables: tableText(tables) }),
  };
}

/** Returns the changes without those to the given facts. */
export function withoutFacts(session: EditOrderSession, facts: readonly OrderFact[]): EditOrderSession {
  const rest = { ...session };
  if (facts.includes('note')) delete rest.note;
  if (facts.includes('guests')) delete rest.numbOfGuest;
  if (facts.includes('tables')) delete rest.tables;
  if (facts.includes('time')) {
    delete rest.reservationDate;
    delete rest.deliveryDate;
    delete rest.takeAwayDate;
  }
  return rest;
}
