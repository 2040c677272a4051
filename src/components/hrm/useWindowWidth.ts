import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = Dimensions.addEventListener('change', onChange);
  return () => subscription.remove();
};

/** What `read` says of the window's width; draws again only when the answer changes. */
export function useWindowWidth<T extends boolean | number>(read: (width: number) => T): T {
  const answer = () => read(Dimensions.get('window').width);
  return useSyncExternalStore(subscribe, answer, answer);
}
