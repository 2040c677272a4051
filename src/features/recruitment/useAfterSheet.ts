import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/** In milliseconds: by then a closing sheet has disappeared. */
const GONE_AFTER = 380;

/** Runs the next step once a sheet has closed, unless the person has left the screen or opened something else. */
export function useAfterSheet() {
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const cancel = useCallback(() => clearTimeout(waiting.current), []);
  useFocusEffect(useCallback(() => cancel, [cancel]));
  const then = (act: () => void) => {
    cancel();
    waiting.current = setTimeout(act, GONE_AFTER);
  };
  return { then, cancel };
}
