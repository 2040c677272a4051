import { useEffect, useState, useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

export const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Calls `tell` at each full `step`, and when the person returns to the app: timers stop while the phone sleeps. */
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

/** Components with the same step share one timer, and rerender together. */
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
 * The current time. It changes at each full minute (or `step`) and when the person returns to the app. Use it in the
 * smallest component that shows it, since each change rerenders that one. For values that change less often, such as
 * the day, use `useNowSelector`.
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
 * The result of `read` for the current time, such as the day. `read` is called as often as `useNow` changes, but the
 * component only rerenders when the result changes. So `read` must return a plain value or an existing object, never a
 * new one.
 */
export function useNowSelector<T>(read: (now: number) => T, step = MINUTE): T {
  // Rounded down to the second: components that render within the same second get the same result.
  const readNow = () => read(Math.floor(Date.now() / SECOND) * SECOND);
  return useSyncExternalStore(ticksOf(step), readNow, readNow);
}
