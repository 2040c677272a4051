import type { useNavigationContainerRef } from 'expo-router';
import { CommonActions, type NavigationState, type PartialState } from 'expo-router/react-navigation';
import { SIGN_IN } from './landing';

type RootNavigation = ReturnType<typeof useNavigationContainerRef>;
type Place = Omit<PartialState<NavigationState>, 'stale'>;

/**
 * Replaces all screens with this one, so that none of the last session remains beneath. `way` consists of names of
 * route files: finding a screen by its address takes longer, as it is compared with all others.
 */
export function landOn(navigation: RootNavigation, way: readonly string[]): void {
  // A browser that was reloaded there shows the sign-in at once, so somebody may already be typing.
  const current = navigation.getCurrentRoute() as { name: string } | undefined;
  if (way === SIGN_IN && current?.name === SIGN_IN[1] && !navigation.canGoBack())
    // Keep the screen, but tell the browser's history about it: otherwise the back button would open an empty form.
    return navigation.resetRoot({ ...navigation.getRootState() });
  // The router wraps the root layout's stack in a route of its own.
  const target = navigation.getRootState()?.routes[0]?.state?.key;
  const place = way.reduceRight<Place | undefined>((state, name) => ({ routes: [{ name, state }] }), undefined);
  if (place) navigation.dispatch({ ...CommonActions.reset(place as NavigationState), target });
}
