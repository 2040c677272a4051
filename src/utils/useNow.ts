import { useEffect, useState } from 'react';
import { useAppState } from './useAppState';

/**
 * The present time for what is drawn: it moves on with each full minute (or `step`) and when the person returns to the
 * app, as long as it runs. Read it in the smallest component that shows it: only that one is drawn again.
 */
export function useNow(step = 60_000, isRunning = true): number {
  const [now, setNow] = useState(Date.now);
  const [wasRunning, setWasRunning] = useState(isRunning);
  if (isRunning !== wasRunning) {
    setWasRunning(isRunning);
    setNow(Date.now);
  }
  useEffect(() => {
    if (!isRunning) return;
    let timer: ReturnType<typeof setTimeout>;
    const waitForNext = () => {
      timer = setTimeout(
        () => {
          setNow(Date.now());
          waitForNext();
        },
        step - (Date.now() % step),
      );
    };
    waitForNext();
    return () => clearTimeout(timer);
  }, [step, isRunning]);
  // Timers stand still while the phone sleeps.
  useAppState({ onGoForeground: () => isRunning && setNow(Date.now()) });
  return now;
}
