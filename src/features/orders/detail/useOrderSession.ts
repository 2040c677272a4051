import { useEffect, useEffectEvent, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import { useInFront } from '@/hooks/useInFront';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasEdits } from './orderEdits';

const isAbout = (record: { id?: number | string } | null | undefined, orderId: string) =>
  !!record && String(record.id) === orderId;

/**
 * Returns the unsaved changes to this order; null until changes can be made. Pickers and editors read changes and order
 * from the store, which has room for a single order. If a push opens another order over this one, that order replaces
 * them, and restores them when it closes.
 */
export function useOrderSession(orderId: string, order: OrderDetail | undefined): EditOrderSession | null {
  const isFocused = useScreenFocused();
  // `isFocused` turns false late when another order opens over this one: the two would keep replacing each other.
  const { isInFront } = useInFront();
  const stored = useOrderEditStore((state) => state.editOrderSession);
  const isStored = isAbout(stored, orderId);
  const [session, setSession] = useState(isStored ? stored : null);
  if (isStored && stored !== session) setSession(stored);

  const take = useEffectEvent(() => {
    if (!isInFront()) return;
    if (session) useOrderEditStore.setState({ editOrderSession: session });
    else useOrderEditStore.getState().createEditOrderSession({ id: orderId });
  });
  useEffect(() => {
    if (orderId && isFocused && !isStored) take();
  }, [orderId, isFocused, isStored, session]);

  useEffect(() => {
    if (isFocused) useOrderEditStore.getState().setOrderDetail(isAbout(order, orderId) ? order! : null);
  }, [orderId, isFocused, order]);

  useEffect(() => {
    const { editOrderSession, orderDetail } = useOrderEditStore.getState();
    const covered = isAbout(editOrderSession, orderId) ? null : editOrderSession;
    return () => {
      const { editOrderSession: own } = useOrderEditStore.getState();
      if (!isAbout(own, orderId)) return;
      // If an expired sign-in has closed the order, its changes stay until the person has signed in again.
      if (hasEdits(own) && !useAuthStore.getState().accessToken) return;
      useOrderEditStore.setState({ editOrderSession: covered, orderDetail: covered && orderDetail });
    };
  }, [orderId]);

  return session;
}
