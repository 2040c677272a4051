import { router } from 'expo-router';
import { useCallback } from 'react';
import { useOnceInFront } from './useOnceInFront';

/**
 * Returns a function that goes back once, and only while its screen is in front. It returns whether it went back. With
 * two `routes`, the screen below closes, too.
 */
export function useBackOnce(routes = 1): () => boolean {
  const once = useOnceInFront();
  return useCallback(() => once(() => (routes > 1 ? router.dismiss(routes) : router.back())), [once, routes]);
}
