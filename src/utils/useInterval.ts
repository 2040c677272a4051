import { useEffect, useEffectEvent } from 'react';

/** Calls the newest callback every `delay` milliseconds; without a usable delay once, at once. */
export function useInterval(callback: () => void, delay?: number | null): void {
  const tick = useEffectEvent(callback);
  useEffect(() => {
    if (!delay || !(delay > 0)) return tick();
    const timer = setInterval(() => tick(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
