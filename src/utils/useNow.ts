import { useEffect, useState } from 'react';
import { ticksOf, MINUTE } from './useOfNow';

/**
 * The present time for what is drawn: it moves on with each full minute (or `step`) and when the person returns to the
 * app, as long as it runs. Read it in the smallest component that shows it: only that one is drawn again. What changes
 * less often than that takes `useOfNow`.
 */
export function useNow(step = MINUTE, isRunning = true): number {
  const [now, setNow] = useState(Date.now);
  const [wasRunning, setWasRunning] = useState(isRunning);
  if (isRunning !== wasRunning) {
    setWasRunning(isRunning);
    setNow(Date.now);
  }
  useEffect(() => (isRunning ? ticksOf(step)(() => setNow(Date.now())) : undefined), [step, isRunning]);
  return now;
}
