import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/**
 * For a screen that navigates by itself after a write or a choice. The returned function runs `go` only while the
 * screen is in front: a person who has left it stays where they are. After one run it ignores further calls until the
 * person comes back to the screen. Returns whether `go` ran.
 */
export function useOnceInFront(): (go: () => void) => boolean {
  const mayGo = useRef(false);
  useFocusEffect(
    useCallback(() => {
      mayGo.current = true;
      return () => void (mayGo.current = false);
    }, []),
  );
  return useCallback((go) => {
    if (!mayGo.current) return false;
    mayGo.current = false;
    go();
    return true;
  }, []);
}
