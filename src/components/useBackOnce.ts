import { router } from 'expo-router';
import { useCallback } from 'react';
import { useOnceInFront } from './useOnceInFront';

/** Returns a function that goes back as `useOnceInFront` allows. With two `routes`, the one below closes, too. */
export function useBackOnce(routes = 1): () => boolean {
  const once = useOnceInFront();
  return useCallback(() => once(() => (routes > 1 ? router.dismiss(routes) : router.back())), [once, routes]);
}
