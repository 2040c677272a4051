import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;

/** Tells with each full `step`, and when the person returns to the app: timers stand still while the phone sleeps. */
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

/** All that follow the same step share a timer, and are drawn together. */
export function ticksOf(step: number): Ticks {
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
 * What `read` makes of the present time, such as the day: looked at with each full minute (or `step`) and when the person
 * returns to the app. Unlike with `useNow` the component is drawn again only when that changes, so `read` gives a plain
 * value, or a record that it found elsewhere.
 */
export function useOfNow<T>(read: (now: number) => T, step = MINUTE): T {
  // To the second: the same answer for all that are drawn within it.
  const readNow = () => read(Math.floor(Date.now() / SECOND) * SECOND);
  return useSyncExternalStore(ticksOf(step), readNow, readNow);
}
