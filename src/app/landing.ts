import type { useAuthStore } from '@/stores/useAuthStore';
import { PATH } from '@/utils/routePaths';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'isLoggedIn' | 'user'>;

/** Changes exactly when the app has to open another first screen: after a sign-in or a sign-out. */
export const landingSignature = ({ isLoggedIn, user }: Session): string =>
  isLoggedIn && user ? `user ${user.id}` : 'signed out';

export const SIGN_IN = ['(auth)', 'check-staff'] as const;

/**
 * The first screen for a person, as names of route files. A waiting chat login comes first, then the queue for kitchen
 * staff.
 */
export function landingPlace(signedIn: boolean, chatLoginWaits: boolean, worksInKitchen: boolean): readonly string[] {
  if (!signedIn) return SIGN_IN;
  if (chatLoginWaits) return ['chat-login'];
  return worksInKitchen ? ['(drawer)', PATH.PREPARATION.TAB] : ['(tabs)', PATH.HRM_HOME_TAB.TAB];
}

/** Whether the hardware back button closes the app instead of going back. */
export const backClosesApp = (signedIn: boolean, canGoBack: boolean, path: string): boolean =>
  signedIn ? !canGoBack : path.endsWith(PATH.AUTH.CHECK_STAFF);
