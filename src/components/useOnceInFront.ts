import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/**
 * For a screen that leads on by itself, after a write or a choice: it does so once, and only while it is in front.
 * A person who has left it by then, or opened another screen over it, stays where they are. Returns whether it went on.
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
