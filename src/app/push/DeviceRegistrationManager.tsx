import { useEffect } from 'react';
import { useDeleteDeviceMutation } from '@/services/push/deviceRequests';
import { unregisterDevice } from '@/services/push/pushSession';
import { useAuthStore } from '@/stores/useAuthStore';

/** Removes the device's registration from the core service when the person signs out. */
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
