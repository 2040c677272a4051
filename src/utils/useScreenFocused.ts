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

/** Whether the calling screen is in front, and redraws it. It turns false once the next screen has been drawn. */
export const useScreenFocused = () => useFocus(atOnce, startTransition);

/**
 * The same for a screen with a camera, which only one screen can hold: it turns true once this screen has been drawn,
 * and false at once.
 */
export const useMayHoldCamera = () => useFocus(startTransition, atOnce);
