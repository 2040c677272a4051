import { useEffect, useEffectEvent } from 'react';

/** Calls the latest callback every `delay` milliseconds; without a positive delay only once, immediately. */
export function useInterval(callback: () => void, delay?: number | null): void {
  const tick = useEffectEvent(callback);
  useEffect(() => {
    if (!delay || !(delay > 0)) return tick();
    const timer = setInterval(() => tick(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
