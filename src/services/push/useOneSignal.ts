import { useState } from 'react';
import { useCreateDeviceMutation } from './deviceRequests';
import { oneSignalService, type PushDeviceInfo } from './oneSignalService';
import { getDeviceState, loginUser, logoutUser, registerDevice, resetDeviceRegistration } from './pushSession';

/** The push service for components. All of them share one registration of the device. */
export function useOneSignal() {
  const { mutateAsync: createDevice } = useCreateDeviceMutation();
  const [deviceInfo, setDeviceInfo] = useState<PushDeviceInfo | null>(null);
  const [isLoading, setIsLoading] = useState(false);

  return {
    setupListeners: (listeners: Parameters<typeof oneSignalService.setupEventListeners>[0]) =>
      void oneSignalService.setupEventListeners(listeners),
    loginUser,
    logoutUser,
    getDeviceInfo: async () => {
      setIsLoading(true);
      const info = await oneSignalService.getDeviceInfo();
      setDeviceInfo(info);
      setIsLoading(false);
      return info;
    },
    requestPermission: () => oneSignalService.requestPermission(),
    checkPermission: () => oneSignalService.hasPermission(),
    registerDevice: () => registerDevice(createDevice),
    getDeviceState,
    resetDeviceRegistration,
    deviceInfo,
    isLoading,
    getNotificationData: oneSignalService.getNotificationData,
    parseTargetType: oneSignalService.parseTargetType,
  };
}
