import * as ScreenOrientation from 'expo-screen-orientation';

const { LANDSCAPE, PORTRAIT_UP } = ScreenOrientation.OrientationLock;

/** Holds the screen that way until the returned function is called. A device that can't stays as it is. */
export function lockOrientation(orientation: 'landscape' | 'portrait'): () => void {
  ScreenOrientation.lockAsync(orientation === 'landscape' ? LANDSCAPE : PORTRAIT_UP).catch(() => {});
  return () => void ScreenOrientation.unlockAsync().catch(() => {});
}
