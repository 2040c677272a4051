import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

/** All components share one listener of `Dimensions`: in a browser, many listeners would be slow to remove. */
const listeners = new Set<() => void>();
Dimensions.addEventListener('change', () => listeners.forEach((listener) => listener()));

const subscribe = (onChange: () => void) => {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
};

/** Returns what `read` makes of the window's width, and rerenders only when that changes. */
export function useWindowWidth<T extends boolean | number>(read: (width: number) => T): T {
  const answer = () => read(Dimensions.get('window').width);
  return useSyncExternalStore(subscribe, answer, answer);
}
