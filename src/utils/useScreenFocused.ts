import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';

/** Whether the calling screen is the one in front: only then may it hold the camera. */
export function useScreenFocused(): boolean {
  const [isFocused, setIsFocused] = useState(false);
  useFocusEffect(
    // A new function would count as losing the focus and gaining it again.
    useCallback(() => {
      setIsFocused(true);
      return () => setIsFocused(false);
    }, []),
  );
  return isFocused;
}
