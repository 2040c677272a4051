import { useCallback, useEffect, useRef } from 'react';

/**
 * Despite its name a throttle: calls the function at once, then not again for `wait` milliseconds. Calls during that
 * time are dropped, except that the last one is made at its end if `isStillWanted` returns true.
 */
export function useDebounceFn<Args extends unknown[]>(
  fn: (...args: Args) => void,
  wait = 500,
  isStillWanted?: (...args: Args) => boolean,
): (...args: Args) => void {
  const newest = useRef({ fn, isStillWanted });
  useEffect(() => void (newest.current = { fn, isStillWanted }));
  const lock = useRef<{ dropped?: Args }>(undefined);

  return useCallback(
    function call(...args: Args): void {
      if (lock.current) return void (lock.current.dropped = args);
      const own = (lock.current = {} as { dropped?: Args });
      setTimeout(() => {
        lock.current = undefined;
        if (own.dropped && newest.current.isStillWanted?.(...own.dropped)) call(...own.dropped);
      }, wait);
      newest.current.fn(...args);
    },
    [wait],
  );
}
