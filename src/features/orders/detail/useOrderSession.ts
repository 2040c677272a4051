import { useEffect, useEffectEvent, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import { useInFront } from '@/utils/useInFront';
import { useScreenFocused } from '@/utils/useScreenFocused';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { hasEdits } from './orderEdits';

const isAbout = (record: { id?: number | string } | null | undefined, orderId: string) =>
  !!record && String(record.id) === orderId;

/**
 * The unsaved changes to the order that is in front; null until they can be made. Pickers and editors find session and
 * order in the store, which holds one of each: an order that a push opens over this one takes them, and gives them
 * back when it closes.
 */
export function useOrderSession(orderId: string, order: OrderDetail | undefined): EditOrderSession | null {
  const isFocused = useScreenFocused();
  // The order beneath learns late that another lies over it: the two would take the store from each other for ever.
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
      // A session that has run out closes the order, not the person: their changes wait for them.
      if (hasEdits(own) && !useAuthStore.getState().accessToken) return;
      useOrderEditStore.setState({ editOrderSession: covered, orderDetail: covered && orderDetail });
    };
  }, [orderId]);

  return session;
}
