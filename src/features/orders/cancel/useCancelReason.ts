import { useState } from 'react';
import { CANCEL_REASONS, CUSTOM_REASON_ID } from './cancelReasons';

/** The chosen cancel reason, and the text typed for "Nguyên nhân khác". */
export function useCancelReason() {
  const [selectedId, setSelectedId] = useState<number | null>(null);
  const [typed, setTyped] = useState('');
  const isTyped = selectedId === CUSTOM_REASON_ID;
  return {
    selectedId,
    isTyped,
    typed,
    setTyped,
    select: (id: number) => {
      setSelectedId(id);
      if (id !== CUSTOM_REASON_ID) setTyped('');
    },
    /** Null as long as none is chosen. */
    reason: isTyped ? typed : (CANCEL_REASONS.find(({ id }) => id === selectedId)?.label ?? null),
  };
}
