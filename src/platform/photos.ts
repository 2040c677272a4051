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

/** Has `uri`, `width` and `height`, and if the system provides them `fileName`, `fileSize` in bytes and `mimeType`. */
export type Photo = ImagePickerAsset;

/** For `ensureDevicePermission`. */
export const cameraPermission = { get: getCameraPermissionsAsync, request: requestCameraPermissionsAsync };
export const photoLibraryPermission = {
  get: () => getMediaLibraryPermissionsAsync(),
  request: () => requestMediaLibraryPermissionsAsync(),
};

/** `quality`, from 0 to 1, is that of the JPEG copy. `video` asks for videos instead of photos. */
type Options = { quality: number; video?: boolean };

/** Corrects `fileSize`: Android reports that of the original, not of the smaller copy. A browser's is right. */
const withOwnSize = (photo: Photo): Photo => ({ ...photo, fileSize: fileSize(photo.uri) || photo.fileSize });

const mediaOf = (video: boolean): ('images' | 'videos')[] => [video ? 'videos' : 'images'];

/** Photos from the library; none if the person cancels. `square` lets them crop the photo, except in a browser. */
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

/** One photo from the system's camera; null if the person cancels. */
export async function takePhoto({ quality, video = false }: Options): Promise<Photo | null> {
  const { assets } = await launchCameraAsync({ mediaTypes: mediaOf(video), quality });
  return assets?.[0] ? withOwnSize(assets[0]) : null;
}
