import { NavigationContext } from 'expo-router/react-navigation';
import { use } from 'react';

/** Tells at any time whether the calling screen is the one that the person sees. */
export function useIsInFront(): () => boolean {
  const navigation = use(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
