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

/** Whether the calling screen is in front; changes rerender it. Turns false once the next screen has rendered. */
export const useScreenFocused = () => useFocus(atOnce, startTransition);

/**
 * The same for a screen with a camera, which only one screen can use at a time: turns true after this screen has
 * rendered, and false at once.
 */
export const useMayHoldCamera = () => useFocus(startTransition, atOnce);
