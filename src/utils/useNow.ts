import { useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

export const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Calls `tell` at each full `step`, and at a return to the app: timers stand still while the phone sleeps. */
function run(step: number, tell: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const waitForNext = () => {
    timer = setTimeout(
      () => {
        waitForNext();
        tell();
      },
      step - (Date.now() % step),
    );
  };
  waitForNext();
  const app = AppState.addEventListener('change', (state) => state === 'active' && tell());
  return () => {
    clearTimeout(timer);
    app.remove();
  };
}

type Ticks = (tell: () => void) => () => void;
const known = new Map<number, Ticks>();

/** Components with the same step share one timer, and are drawn together. */
function ticksOf(step: number): Ticks {
  const before = known.get(step);
  if (before) return before;
  const listeners = new Set<() => void>();
  let stop: () => void;
  const ticks: Ticks = (tell) => {
    listeners.add(tell);
    if (listeners.size === 1) stop = run(step, () => [...listeners].forEach((each) => each()));
    return () => {
      listeners.delete(tell);
      if (!listeners.size) stop();
    };
  };
  known.set(step, ticks);
  return ticks;
}

/**
 * The present time: it changes with each full minute (or `step`) and when the person returns to the app. Use it in the
 * smallest component that shows it: each change draws that one again. For what changes less often, such as the day, take
 * `useNowSelector`.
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

/**
 * What `read` makes of the present time, such as the day. It is called as often as `useNow` changes, but the component
 * is drawn again only when the result does. So `read` returns a plain value or an existing record, never a new one.
 */
export function useNowSelector<T>(read: (now: number) => T, step = MINUTE): T {
  // To the second: the same answer for all that are drawn within it.
  const readNow = () => read(Math.floor(Date.now() / SECOND) * SECOND);
  return useSyncExternalStore(ticksOf(step), readNow, readNow);
}
