import { NavigationContext } from 'expo-router/react-navigation';
import { use } from 'react';

/** Does something once the calling screen is the one that the person sees: at once, or when they come back to it. */
export function useWhenInFront(): (work: () => void) => void {
  const navigation = use(NavigationContext);
  return (work) => {
    if (!navigation || navigation.isFocused()) return work();
    const stop = navigation.addListener('focus', () => {
      stop();
      work();
    });
  };
}
