import { goneWithPerson } from '@/stores/sessionData';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { isSavedLine } from '../lines/lineGates';
import { knownLines, type LostSave, unsavedRest } from './orderEdits';

/** By order, and longer than its screen: whoever leaves and comes back must not order twice either. */
const lostSaves = new Map<string, LostSave & { at?: number }>();
goneWithPerson(() => lostSaves.clear());

/** What is answered takes it back: the save was refused, and only an earlier one may still arrive. */
export function noteLostSave(orderId: string, lost: LostSave): () => void {
  const before = lostSaves.get(orderId);
  lostSaves.set(orderId, { ...lost, at: Date.now() });
  return () => void (before ? lostSaves.set(orderId, before) : lostSaves.delete(orderId));
}
export const forgetLostSave = (orderId: string) => void lostSaves.delete(orderId);
/** Since when it isn't known what the order holds; undefined once somebody has looked. */
export const lostSince = (orderId: string): number | undefined => lostSaves.get(orderId)?.at;

/** The unsaved changes to an order, if it is the one that is open. */
export function sessionOf(orderId: string): EditOrderSession | null {
  const { editOrderSession } = useOrderEditStore.getState();
  return String(editOrderSession?.id) === orderId ? editOrderSession : null;
}

/**
 * New dishes among the changes that the last look has not shown, and that stand in the order by now: come late, or a
 * colleague's. Only the person can tell.
 */
export function lateDishes(orderId: string, session: EditOrderSession, order: OrderDetail): string[] {
  const lost = lostSaves.get(orderId);
  if (!lost) return [];
  const rest = unsavedRest(session, lost, order);
  return Object.values(session.orderProducts ?? {})
    .filter((line) => !isSavedLine(line) && !rest?.orderProducts?.[line.id])
    .map(({ product }) => product.name);
}

/** Takes what has arrived out of the unsaved changes, now that the order is known, and answers what is left of them. */
export function settleLostSave(orderId: string, order: OrderDetail): EditOrderSession | null {
  const session = sessionOf(orderId);
  const lost = lostSaves.get(orderId);
  if (!lost) return session;
  const rest = session && unsavedRest(session, lost, order);
  if (rest) {
    // The rest may still arrive: the service can be slower than the next request.
    lostSaves.set(orderId, { lines: lost.lines, known: knownLines(order) });
    useOrderEditStore.setState({ editOrderSession: rest });
  } else {
    forgetLostSave(orderId);
    if (session) useOrderEditStore.getState().createEditOrderSession({ id: orderId });
  }
  return rest;
}
