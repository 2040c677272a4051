import { useSyncExternalStore } from 'react';

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setTimeout> | undefined;

const second = () => Math.floor(Date.now() / 1000) * 1000;

function waitForNext() {
  timer = setTimeout(
    () => {
      waitForNext();
      for (const listener of [...listeners]) listener();
    },
    1000 - (Date.now() % 1000),
  );
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  if (listeners.size === 1) waitForNext();
  return () => {
    listeners.delete(listener);
    if (!listeners.size) clearTimeout(timer);
  };
}

/**
 * What follows from the present second. The component is drawn again only when that changes, and all of them share one
 * timer: for a list of clocks. A screen that shows minutes uses `useNow`.
 */
export function useEachSecond<T extends string | number | boolean | null>(read: (now: number) => T): T {
  const readNow = () => read(second());
  return useSyncExternalStore(subscribe, readNow, readNow);
}
