import * as ScreenOrientation from 'expo-screen-orientation';

const { LANDSCAPE, PORTRAIT_UP } = ScreenOrientation.OrientationLock;

/** Locks the screen's orientation until the returned function is called. Does nothing on a device that can't. */
export function lockOrientation(orientation: 'landscape' | 'portrait'): () => void {
  ScreenOrientation.lockAsync(orientation === 'landscape' ? LANDSCAPE : PORTRAIT_UP).catch(() => {});
  return () => void ScreenOrientation.unlockAsync().catch(() => {});
}
