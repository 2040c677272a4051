import { router, type Href, type useNavigationContainerRef } from 'expo-router';
import { CommonActions, type NavigationState } from 'expo-router/react-navigation';

export type RootNavigation = ReturnType<typeof useNavigationContainerRef>;

/**
 * Replaces every screen by this one. A plain replace would keep what lies beneath: the last person's screens, and tabs
 * to which one could go back while signed out.
 */
export function landOn(navigation: RootNavigation, route: Href): void {
  // The router wraps the root layout's stack in a route of its own.
  const stack = navigation.getRootState()?.routes[0]?.state as NavigationState | undefined;
  const top = stack?.routes.at(-1);
  if (top && stack!.routes.length > 1)
    navigation.dispatch({ ...CommonActions.reset({ ...stack!, index: 0, routes: [top] }), target: stack!.key });
  router.replace(route);
}
