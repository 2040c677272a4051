import {
  getCameraPermissionsAsync,
  getMediaLibraryPermissionsAsync,
  type ImagePickerAsset,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker';
import { fileSize } from './files';

/** `uri`, `width` and `height`; `fileName`, `fileSize` in bytes and `mimeType` where the system tells them. */
export type Photo = ImagePickerAsset;

/** For `ensureDevicePermission`. */
export const cameraPermission = { get: getCameraPermissionsAsync, request: requestCameraPermissionsAsync };
export const photoLibraryPermission = {
  get: () => getMediaLibraryPermissionsAsync(),
  request: () => requestMediaLibraryPermissionsAsync(),
};

/** `quality` from 0 to 1 is that of the JPEG copy; with `video` films take the place of photos. */
type Options = { quality: number; video?: boolean };

/** Android tells the size of the original, and hands over a smaller copy. A browser has no files. */
const withOwnSize = (photo: Photo): Photo => ({ ...photo, fileSize: fileSize(photo.uri) || photo.fileSize });

const mediaOf = (video: boolean): ('images' | 'videos')[] => [video ? 'videos' : 'images'];

/** Photos of the library, none when the person turns back. A `square` is cut out of one photo; a browser takes it whole. */
export async function pickPhotos({
  quality,
  limit,
  square = false,
  video = false,
}: Options & ({ limit: number; square?: false } | { limit: 1; square: true })): Promise<Photo[]> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: mediaOf(video),
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
    allowsEditing: square,
    aspect: [1, 1],
    quality,
  });
  return (assets ?? []).map(withOwnSize);
}

/** One photo of the system's camera; null when the person turns back. */
export async function takePhoto({ quality, video = false }: Options): Promise<Photo | null> {
  const { assets } = await launchCameraAsync({ mediaTypes: mediaOf(video), quality });
  return assets?.[0] ? withOwnSize(assets[0]) : null;
}
