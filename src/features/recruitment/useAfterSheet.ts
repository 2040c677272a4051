import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/** A sheet has gone by then. */
const GONE_AFTER = 380;

/** What follows a sheet waits until that has gone, and doesn't come to somebody who has left or turned to other things. */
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
