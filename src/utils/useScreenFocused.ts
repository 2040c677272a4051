import { useFocusEffect } from 'expo-router';
import { startTransition, useCallback, useState } from 'react';

type Run = (work: () => void) => void;

const atOnce: Run = (work) => work();

function useFocus(runAtFocus: Run, runAtBlur: Run): boolean {
  const [isFocused, setIsFocused] = useState(false);
  useFocusEffect(
    // A new function would count as losing the focus and gaining it again.
    useCallback(() => {
      runAtFocus(() => setIsFocused(true));
      return () => runAtBlur(() => setIsFocused(false));
    }, [runAtFocus, runAtBlur]),
  );
  return isFocused;
}

/** Whether the calling screen is the one in front. It learns of another only when that one has been drawn. */
export const useScreenFocused = () => useFocus(atOnce, startTransition);

/**
 * Whether the calling screen is the one in front: only then may it hold the camera, which the next may want. It learns
 * so once it has been drawn.
 */
export const useMayHoldCamera = () => useFocus(startTransition, atOnce);
