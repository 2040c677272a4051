import { OneSignal } from '@/platform/push';

/** Ends the pushes of the person who signs out, on the service and in the tray. */
export async function logoutUser(): Promise<void> {
  OneSignal.User.pushSubscription.optOut();
  OneSignal.logout();
  OneSignal.Notifications.clearAll();
}
