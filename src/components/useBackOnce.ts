import { router, useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';

/**
 * For a screen that goes back by itself, after a write or a choice: it does so once, and only while it is in front.
 * Who has left it meanwhile, or opened another over it, stays where they are; the answer tells whether it went.
 * With two `routes` the one below closes too.
 */
export function useBackOnce(routes = 1): () => boolean {
  const mayLeave = useRef(false);
  useFocusEffect(
    useCallback(() => {
      mayLeave.current = true;
      return () => void (mayLeave.current = false);
    }, []),
  );
  return useCallback(() => {
    if (!mayLeave.current) return false;
    mayLeave.current = false;
    if (routes > 1) router.dismiss(routes);
    else router.back();
    return true;
  }, [routes]);
}
