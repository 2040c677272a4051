import { useFocusEffect } from 'expo-router';
import { startTransition, useCallback, useState } from 'react';

type Run = (work: () => void) => void;

const atOnce: Run = (work) => work();

function useFocus(runAtBlur: Run): boolean {
  const [isFocused, setIsFocused] = useState(false);
  useFocusEffect(
    // A new function would count as losing the focus and gaining it again.
    useCallback(() => {
      setIsFocused(true);
      return () => runAtBlur(() => setIsFocused(false));
    }, [runAtBlur]),
  );
  return isFocused;
}

/** Whether the calling screen is the one in front. It learns of another only when that one has been drawn. */
export const useScreenFocused = () => useFocus(startTransition);

/** Whether the calling screen is the one in front: only then may it hold the camera, which the next may want. */
export const useMayHoldCamera = () => useFocus(atOnce);
