import { NavigationContext } from 'expo-router/react-navigation';
import { use } from 'react';

/** Tells whether the calling screen is in front. Never rerenders it; `useScreenFocused` does. */
export function useInFront() {
  const navigation = use(NavigationContext);
  const isInFront = () => navigation?.isFocused() ?? true;
  return {
    /** Whether the calling screen is in front now. */
    isInFront,
    /** Runs `work` now, or when the person comes back to this screen. The returned function cancels the latter. */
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
