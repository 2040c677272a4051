import { CHAT_LOGIN_PATH } from '@/features/chatLogin/chatLoginLink';
import type { useAuthStore } from '@/stores/useAuthStore';
import { PATH } from '@/utils/routePaths';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'isLoggedIn' | 'user'>;

/** Changes exactly when the user has to be sent somewhere: another person signed in, or nobody any more. */
export const landingSignature = ({ isLoggedIn, user }: Session): string =>
  isLoggedIn && user ? `user ${user.id}` : 'signed out';

/** Where a person starts. A chat login that waits comes first, then the kitchen's queue for its staff. */
export function landingRoute(signedIn: boolean, chatLoginWaits: boolean, worksInKitchen: boolean): string {
  if (!signedIn) return PATH.AUTH.CHECK_STAFF;
  if (chatLoginWaits) return CHAT_LOGIN_PATH;
  return worksInKitchen ? PATH.PREPARATION.DRAWER : `/(tabs)${PATH.HRM_HOME_TAB.SCREEN}`;
}

/** Whether the hardware back button closes the app instead of going back. */
export const backClosesApp = (signedIn: boolean, canGoBack: boolean, path: string): boolean =>
  signedIn ? !canGoBack : path.endsWith(PATH.AUTH.CHECK_STAFF);
