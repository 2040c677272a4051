import { goneWithPerson } from '@/stores/sessionData';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { isSavedLine } from '../lines/lineGates';
import { knownLines, type LostSave, unsavedRest } from './orderEdits';

/** Saves without an answer, by order. They outlast the screen: leaving and coming back must not order dishes twice. */
const lostSaves = new Map<string, LostSave & { at?: number }>();
goneWithPerson(() => lostSaves.clear());

/**
 * Remembers a save that may get no answer. Returns a function that forgets it after a refusal: then only an earlier save
 * may still arrive.
 */
export function noteLostSave(orderId: string, lost: LostSave): () => void {
  const before = lostSaves.get(orderId);
  lostSaves.set(orderId, { ...lost, at: Date.now() });
  return () => void (before ? lostSaves.set(orderId, before) : lostSaves.delete(orderId));
}
export const forgetLostSave = (orderId: string) => void lostSaves.delete(orderId);
/** When the save without an answer was sent; undefined once the order has been fetched since. */
export const lostSince = (orderId: string): number | undefined => lostSaves.get(orderId)?.at;

/** The unsaved changes to an order, if it is the one that is open. */
export function sessionOf(orderId: string): EditOrderSession | null {
  const { editOrderSession } = useOrderEditStore.getState();
  return String(editOrderSession?.id) === orderId ? editOrderSession : null;
}

/**
 * Returns the names of new dishes that the order lacked when it was last fetched after a lost save, and now has. They
 * may have arrived late or be a colleague's: only the person can tell.
 */
export function lateDishes(orderId: string, session: EditOrderSession, order: OrderDetail): string[] {
  const lost = lostSaves.get(orderId);
  if (!lost) return [];
  const rest = unsavedRest(session, lost, order);
  return Object.values(session.orderProducts ?? {})
    .filter((line) => !isSavedLine(line) && !rest?.orderProducts?.[line.id])
    .map(({ product }) => product.name);
}

/** Removes what a lost save has achieved, as `order` shows, from the unsaved changes. Returns the rest. */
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
