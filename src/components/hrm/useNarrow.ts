import { useSyncExternalStore } from 'react';
import { Dimensions } from 'react-native';

const subscribe = (onChange: () => void) => {
  const subscription = Dimensions.addEventListener('change', onChange);
  return () => subscription.remove();
};
const isNarrow = () => Dimensions.get('window').width < 400;

/** On a narrow window some texts are a step smaller. Redraws only when the window crosses that width. */
export const useNarrow = () => useSyncExternalStore(subscribe, isNarrow, isNarrow);
