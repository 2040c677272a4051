import { ensureDevicePermission } from '@/platform/devicePermission';
import { cameraPermission, type Photo, takePhoto } from '@/platform/photos';

/** Good enough to read a bill or a phone's screen, small enough for a restaurant's Wi-Fi. */
export const PHOTO_QUALITY = 0.4;

/** Takes a photo. Resolves to null without permission or if the person cancels; rejects if the camera won't open. */
export async function takeOnePhoto(purpose: string): Promise<Photo | null> {
  const permission = await ensureDevicePermission({ ...cameraPermission, what: 'camera', purpose });
  return permission === 'granted' ? takePhoto({ quality: PHOTO_QUALITY }) : null;
}
