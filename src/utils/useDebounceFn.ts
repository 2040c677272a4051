import { useCallback, useEffect, useRef } from 'react';

/**
 * A throttle: runs the function at once and then not again for `wait` milliseconds. Calls during that time are dropped,
 * but the last one is made up for at its end when `isStillWanted` says so.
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
