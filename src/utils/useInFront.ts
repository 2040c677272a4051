import { NavigationContext } from 'expo-router/react-navigation';
import { use } from 'react';

/** Asks whether the calling screen is the one that the person sees. Never redraws; `useScreenFocused` does. */
export function useInFront() {
  const navigation = use(NavigationContext);
  const isInFront = () => navigation?.isFocused() ?? true;
  return {
    /** Whether the calling screen is in front now. */
    isInFront,
    /** Runs `work` now or, while another screen is in front, when the person comes back. Returns what cancels it. */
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
