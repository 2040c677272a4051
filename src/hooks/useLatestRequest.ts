import { useCallback, useEffect, useRef } from 'react';

/**
 * Lets only the newest of several requests count, and none after the screen has been left:
 *
 *   const isNewest = begin();
 *   const found = await search(text);
 *   if (isNewest()) setFound(found);
 */
export function useLatestRequest(): () => () => boolean {
  const last = useRef(0);
  useEffect(() => () => void last.current++, []);
  return useCallback(() => {
    const mine = ++last.current;
    return () => mine === last.current;
  }, []);
}
