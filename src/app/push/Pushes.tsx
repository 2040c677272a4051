import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { useDeleteDeviceMutation } from '@/services/push/deviceRequests';
import { unregisterDevice } from '@/services/push/pushSession';
import { useAuthStore } from '@/stores/useAuthStore';
import { useAppState } from '@/utils/useAppState';
import { OneSignalInitializer } from './OneSignalInitializer';
import { renewHandovers } from './renewHandovers';

/** What keeps this device's pushes with the person who is signed in; draws nothing. */
export default function Pushes() {
  return (
    <>
      <OneSignalInitializer />
      <DeviceRegistrationManager />
      <MissedPushes />
    </>
  );
}

/** The phone locks while the manager counts, and a sleeping app never sees the push. */
export function MissedPushes() {
  const queryClient = useQueryClient();
  useAppState({ onGoForeground: () => renewHandovers(queryClient) });
  return null;
}

/** Tells the core service when the person who had this device has signed out. */
export function DeviceRegistrationManager() {
  const { mutateAsync: deleteDevice } = useDeleteDeviceMutation();
  useEffect(
    () =>
      useAuthStore.subscribe((now, before) => {
        if (before.isLoggedIn && !now.isLoggedIn && !now.user) void unregisterDevice(deleteDevice);
      }),
    [deleteDevice],
  );
  return null;
}
