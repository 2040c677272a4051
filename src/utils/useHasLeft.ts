import { useEffect, useRef } from 'react';

/** Whether the component has gone: some answers come later than that. */
export function useHasLeft(): () => boolean {
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => void (hasLeft.current = true);
  }, []);
  return () => hasLeft.current;
}
