import { cameraPermission, type Photo, photoLibraryPermission, pickPhotos, takePhoto } from '@/platform/photos';
import { showToast } from '@/platform/toast';

const CLOSED_CAMERA = 'Máy này chưa mở được máy ảnh — chọn ảnh từ thư viện.';
const CLOSED_FILM_CAMERA = 'Máy này chưa mở được máy quay — chọn video từ thư viện.';

type Options = {
  from: 'camera' | 'library';
  /** Shown to a person who has not allowed the app to open the photo library. */
  refusal: string;
  /** Takes a video instead of a photo. */
  video?: boolean;
};

/**
 * Resolves to one photo, or to nothing if the person cancels. If the camera doesn't open or isn't allowed, opens the
 * photo library instead. Rejects if that fails, too.
 */
export async function takeOrPickPhoto({ from, refusal, video = false }: Options): Promise<Photo | null | undefined> {
  const options = { quality: 0.7, video };
  if (from === 'camera')
    try {
      if ((await cameraPermission.request()).granted) return await takePhoto(options);
      throw new Error('The camera is not allowed');
    } catch {
      showToast({ type: 'info', message: video ? CLOSED_FILM_CAMERA : CLOSED_CAMERA });
    }
  if ((await photoLibraryPermission.request()).granted) return (await pickPhotos({ ...options, limit: 1 }))[0];
  showToast({ type: 'warning', message: refusal });
  return null;
}

/** The file name of the photo, or else a new one such as "phieu-danh-gia-1790319600000.jpg". */
export function photoName({ fileName, uri }: Pick<Photo, 'fileName' | 'uri'>, kind: string): string {
  const extension = /\.[a-z0-9]{2,5}(?=\?|$)/i.exec(uri)?.[0].toLowerCase() ?? '';
  return fileName || `${kind}-${Date.now()}${extension}`;
}
