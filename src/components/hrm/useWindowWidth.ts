import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

/** Every text listens: in a browser each listener of `Dimensions` that goes searches all others. */
const listeners = new Set<() => void>();
Dimensions.addEventListener('change', () => listeners.forEach((listener) => listener()));

const subscribe = (onChange: () => void) => {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
};

/** What `read` says of the window's width; draws again only when the answer changes. */
export function useWindowWidth<T extends boolean | number>(read: (width: number) => T): T {
  const answer = () => read(Dimensions.get('window').width);
  return useSyncExternalStore(subscribe, answer, answer);
}
