import { Camera } from 'expo-camera';
import { useEffect, useState } from 'react';
import { Linking } from 'react-native';
import { useAppState } from '@/hooks/useAppState';

const camera = { get: Camera.getCameraPermissionsAsync, request: Camera.requestCameraPermissionsAsync };
const microphone = { get: Camera.getMicrophonePermissionsAsync, request: Camera.requestMicrophonePermissionsAsync };
const neededFor = (films: boolean) => (films ? [camera, microphone] : [camera]);

const isAllowed = async (films: boolean): Promise<boolean> =>
  (await Promise.all(neededFor(films).map(({ get }) => get()))).every(({ granted }) => granted);

async function ask(films: boolean): Promise<boolean> {
  // One system dialog at a time.
  for (const { get, request } of neededFor(films)) if (!(await get()).granted) await request();
  return isAllowed(films);
}

/** Permission for the camera, and for the microphone if it films. Checked again when the person returns to the app. */
export function useCameraAccess(films: boolean) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => void isAllowed(films).then(setIsReady, () => {}), [films]);
  useAppState({ onGoForeground: () => void isAllowed(films).then(setIsReady, () => {}) });

  async function grant(): Promise<void> {
    const isGranted = await ask(films).catch(() => false);
    setIsReady(isGranted);
    // A browser has no settings page to open.
    if (!isGranted) await Linking.openSettings?.().catch(() => {});
  }
  return { isReady, grant: () => void grant() };
}
