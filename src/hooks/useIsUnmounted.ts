import { useEffect, useRef } from 'react';

/** Returns a function that tells whether the component has been unmounted, for answers that come late. */
export function useIsUnmounted(): () => boolean {
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);
  return () => hasLeft.current;
}
