import { cameraPermission, type Photo, photoLibraryPermission, pickPhotos, takePhoto } from '@/platform/photos';
import { showToast } from '@/platform/toast';

const PHOTO = { quality: 0.7 };

type Options = {
  from: 'camera' | 'library';
  /** Tells whoever keeps the library closed what it is for. */
  refusal: string;
};

/**
 * One photo; nothing when the person turns back. Where the camera doesn't open, also because it isn't allowed, the
 * library does. Rejects when that fails, too.
 */
export async function takeOrPickPhoto({ from, refusal }: Options): Promise<Photo | null | undefined> {
  if (from === 'camera')
    try {
      if ((await cameraPermission.request()).granted) return await takePhoto(PHOTO);
      throw new Error('The camera is not allowed');
    } catch {
      showToast({ type: 'info', message: 'Máy này chưa mở được máy ảnh — chọn ảnh từ thư viện.' });
    }
  if ((await photoLibraryPermission.request()).granted) return (await pickPhotos({ ...PHOTO, limit: 1 }))[0];
  showToast({ type: 'warning', message: refusal });
  return null;
}

/** The photo's own name, else one such as "phieu-danh-gia-1790319600000.jpg". */
export function photoName({ fileName, uri }: Pick<Photo, 'fileName' | 'uri'>, kind: string): string {
  const extension = /\.[a-z0-9]{2,5}(?=\?|$)/i.exec(uri)?.[0].toLowerCase() ?? '';
  return fileName || `${kind}-${Date.now()}${extension}`;
}
