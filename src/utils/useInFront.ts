import { NavigationContext } from 'expo-router/react-navigation';
import { use } from 'react';

/** For what only the screen in front may do, the one that the person sees. It draws nothing again. */
export function useInFront() {
  const navigation = use(NavigationContext);
  const isInFront = () => navigation?.isFocused() ?? true;
  return {
    /** Whether the calling screen is in front now. */
    isInFront,
    /** Does something at once or, from behind, when the person comes back. What is returned calls it off. */
    whenInFront: (work: () => void): (() => void) | undefined => {
      if (isInFront()) return void work();
      const stop = navigation!.addListener('focus', () => {
        stop();
        work();
      });
      return stop;
    },
  };
}
