/*
 * Starts the push service for the environment that checkDev reports and then keeps it in step with
 * the auth store. The effect prepares the callbacks and the follow function first, because the
 * start needs the former. Only after a successful start does it hand over the person signed in and
 * subscribe to later changes.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { checkDev } from '@/services/apis/environment';
import { useOneSignal } from '@/services/push/useOneSignal';
import { useAuthStore } from '@/stores/useAuthStore';
import { createDefaultOneSignalCallbacks } from './createDefaultOneSignalCallbacks';
import { initializeOneSignalComplete } from './initializeOneSignalComplete';
import { createPushRegistration } from './createPushRegistration';

/** In milliseconds. When the app has just started, the push service still needs time for its subscription. */
const REGISTER_AFTER_START = 1000;

const signedInId = ({ user }: Pick<ReturnType<typeof useAuthStore.getState>, 'user'>) =>
  user?.id == null ? null : String(user.id);

/** Starts the push service and tells it who is signed in. */
export function OneSignalInitializer() {
  const queryClient = useQueryClient();
  const { loginUser, logoutUser, registerDevice, getNotificationData } = useOneSignal();
  // An effect event calls the newest registerDevice without being a dependency, so a new function
  // doesn't start the service again.
  const register = useEffectEvent(registerDevice);

  useEffect(() => {
    let unsubscribe = () => {};
    const follow = createPushRegistration({ loginUser, logoutUser, registerDevice: () => register() });
    const getAccessToken = () => useAuthStore.getState().accessToken;
    const callbacks = createDefaultOneSignalCallbacks({ queryClient, getAccessToken, getNotificationData });
    void checkDev()
      .then((environment) => initializeOneSignalComplete(environment, callbacks))
      .then((isStarted) => {
        if (!isStarted) return;
        // The store is read now, not when the effect began, as the person may have changed during
        // the start.
        void follow(signedInId(useAuthStore.getState()), REGISTER_AFTER_START);
        unsubscribe = useAuthStore.subscribe((now, before) => {
          const userId = signedInId(now);
          if (userId !== signedInId(before)) void follow(userId);
        });
      });
    return () => unsubscribe();
  }, [queryClient, loginUser, logoutUser, getNotificationData]);
  return null;
}
