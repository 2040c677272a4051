import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';

const MINUTE = 60_000;

function onEachMinute(tell: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const waitForNext = () => {
    timer = setTimeout(
      () => {
        tell();
        waitForNext();
      },
      MINUTE - (Date.now() % MINUTE),
    );
  };
  waitForNext();
  // Timers stand still while the phone sleeps.
  const subscription = AppState.addEventListener('change', (state) => state === 'active' && tell());
  return () => {
    clearTimeout(timer);
    subscription.remove();
  };
}

/**
 * What `read` makes of the present time, such as the day: looked at with each full minute and when the person returns to
 * the app. Unlike with `useNow` the component is drawn again only when that changes, so `read` gives a plain value, or a
 * record that it found elsewhere.
 */
export const useOfNow = <T>(read: (now: number) => T): T => useSyncExternalStore(onEachMinute, () => read(Date.now()));
