import { registerRootComponent } from 'expo';
import { STORAGE_KEYS } from '@/services/storage';
import { PATH } from '@/utils/routePaths';

// Where nobody is signed in, the start screen would only flash before the sign-in.
if (location.pathname === '/' && !sessionStorage.getItem(STORAGE_KEYS.KEY_SESSION))
  history.replaceState(null, '', PATH.AUTH.CHECK_STAFF);

/**
 * In place of the router's own, which draws the first screen in slices of 5 ms: that takes a tenth longer and lets
 * nobody do anything sooner (see metro.config.js).
 */
export const renderRootComponent = registerRootComponent;
