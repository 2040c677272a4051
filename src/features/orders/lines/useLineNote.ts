import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { toRouteParam } from '@/utils/routeParams';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { useScreenFocused } from '@/hooks/useScreenFocused';

/**
 * Returns a function that opens the note sheet for a line. The note goes to `onSaveNote`, or without it into the
 * order's edit session.
 */
export function useLineNote(line: OrderProduct, onSaveNote?: (line: OrderProduct) => void) {
  const route = useLocalSearchParams<{ orderId?: string; id?: string }>();
  const isFocused = useScreenFocused();
  const sessionNote = useOrderEditStore((state) => state.editOrderSession?.orderProducts?.[line.id]?.note);

  // Ignore the note that the session already had when the line was opened: the line's own note may be newer.
  const lastSeen = useRef(sessionNote);
  const takeSessionNote = useEffectEvent(() => {
    if (sessionNote === undefined || sessionNote === lastSeen.current || !onSaveNote) return;
    lastSeen.current = sessionNote;
    onSaveNote({ ...line, note: sessionNote });
  });
  useEffect(() => {
    if (isFocused) takeSessionNote();
  }, [isFocused, sessionNote]);

  return () => {
    const { editOrderSession, setOnSaveNoteCallback } = useOrderEditStore.getState();
    if (onSaveNote) setOnSaveNoteCallback(line.id, onSaveNote);
    const orderId = editOrderSession?.id ?? route.orderId ?? route.id;
    router.push({
      pathname: '/(modals)/order-product-note',
      params: {
        id: String(line.id),
        note: line.note || '',
        hasOnSaveNote: String(!!onSaveNote),
        ...(orderId !== undefined && { orderId: String(orderId) }),
        ...(onSaveNote && { orderProduct: toRouteParam(line) }),
      },
    });
  };
}
