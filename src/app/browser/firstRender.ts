import { registerRootComponent } from 'expo';
import { STORAGE_KEYS } from '@/services/storage';
import { PATH } from '@/utils/routePaths';

// If nobody is signed in, begin with the sign-in: the start screen would only flash before it.
if (location.pathname === '/' && !sessionStorage.getItem(STORAGE_KEYS.KEY_SESSION))
  history.replaceState(null, '', PATH.AUTH.CHECK_STAFF);

/**
 * Replaces the router's own function, which renders the first screen in slices of 5 ms. That takes a tenth longer, and
 * the screen can't be used any sooner (see metro.config.js).
 */
export const renderRootComponent = registerRootComponent;
