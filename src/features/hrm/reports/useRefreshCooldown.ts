import { useEffect, useRef, useState } from 'react';

export const REFRESH_COOLDOWN_MS = 30_000;

/** Lets an action run again only after a while, counted from the press, even if the action fails. */
export function useRefreshCooldown(cooldown = REFRESH_COOLDOWN_MS) {
  // By `performance.now()`: the phone's clock can be set back.
  const ranAt = useRef(-Infinity);
  const [remaining, setRemaining] = useState(0);
  const isWaiting = remaining > 0;
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setInterval(() => setRemaining(secondsLeft(ranAt.current, cooldown)), 1000);
    return () => clearInterval(timer);
  }, [isWaiting, cooldown]);
  return {
    /** In whole seconds. */
    remaining,
    disabled: isWaiting,
    /** Returns whether it ran the action. */
    run: (action: () => void): boolean => {
      const left = secondsLeft(ranAt.current, cooldown);
      if (!left) ranAt.current = performance.now();
      setRemaining(left || Math.ceil(cooldown / 1000));
      if (!left) action();
      return !left;
    },
  };
}

const secondsLeft = (ranAt: number, cooldown: number) =>
  Math.max(0, Math.ceil((ranAt + cooldown - performance.now()) / 1000));
