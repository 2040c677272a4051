import type { useNavigationContainerRef } from 'expo-router';
import { CommonActions, type NavigationState, type PartialState } from 'expo-router/react-navigation';
import { SIGN_IN } from './landing';

type RootNavigation = ReturnType<typeof useNavigationContainerRef>;
type Place = Omit<PartialState<NavigationState>, 'stale'>;

/**
 * Replaces every screen by this one, so that nothing of the last session lies beneath. Named by its route files, the
 * screen is found at once: reading an address compares it with that of every other screen.
 */
export function landOn(navigation: RootNavigation, way: readonly string[]): void {
  // The browser build opens the sign-in at once, and somebody may be typing there already.
  const current = navigation.getCurrentRoute() as { name: string } | undefined;
  if (way === SIGN_IN && current?.name === SIGN_IN[1] && !navigation.canGoBack())
    // All stays as it is, but the browser's history learns of it: else its back button would bring an empty form.
    return navigation.resetRoot({ ...navigation.getRootState() });
  // The router wraps the root layout's stack in a route of its own.
  const target = navigation.getRootState()?.routes[0]?.state?.key;
  const place = way.reduceRight<Place | undefined>((state, name) => ({ routes: [{ name, state }] }), undefined);
  if (place) navigation.dispatch({ ...CommonActions.reset(place as NavigationState), target });
}
