import { ensureDevicePermission } from '@/platform/devicePermission';
import { cameraPermission, type Photo, takePhoto } from '@/platform/photos';

/** Good enough to read a bill or a phone's screen, small enough for a restaurant's Wi-Fi. */
export const PHOTO_QUALITY = 0.4;

/** One photo of the camera; null without the permission, and when the person turns back. Rejects when it won't open. */
export async function takeOnePhoto(purpose: string): Promise<Photo | null> {
  const permission = await ensureDevicePermission({ ...cameraPermission, what: 'camera', purpose });
  return permission === 'granted' ? takePhoto({ quality: PHOTO_QUALITY }) : null;
}
