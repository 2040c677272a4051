import { Camera } from 'expo-camera';
import { useState } from 'react';
import { ensureDevicePermission } from '@/platform/devicePermission';
import { useAppState } from './useAppState';

const cameraAccess = { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync };

type CameraPermission = Awaited<ReturnType<typeof ensureDevicePermission>>;

/**
 * The permission to use the camera, undefined until `ensure` has checked it. Read again whenever the person comes back
 * to the app, because they may have changed it in the phone's settings.
 */
export function useCameraPermission(purpose: string) {
  const [permission, setPermission] = useState<CameraPermission>();

  async function ensure(): Promise<CameraPermission> {
    const answer = await ensureDevicePermission({ ...cameraAccess, what: 'camera', purpose });
    setPermission(answer);
    return answer;
  }

  async function look(): Promise<void> {
    const { granted, canAskAgain } = await cameraAccess.get();
    setPermission(granted ? 'granted' : canAskAgain ? 'denied' : 'blocked');
  }
  useAppState({ onGoForeground: () => void look().catch(() => {}) });

  return { permission, ensure };
}
