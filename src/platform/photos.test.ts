/*
 * Checks which file size a photo gets from the camera and from the library. The picker's mock
 * reports 9 bytes for each photo, while the mocked `fileSize` knows only the copy, so the result
 * shows which source was used.
 */
import { launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { pickPhotos, takePhoto } from './photos';

jest.mock('expo-image-picker', () => ({ launchCameraAsync: jest.fn(), launchImageLibraryAsync: jest.fn() }));
// The 0 for other addresses makes `withOwnSize` fall back to the picker's own size.
jest.mock('./files', () => ({ fileSize: (uri: string) => (uri === 'file:///copy.jpg' ? 400_000 : 0) }));

test('the size of a photo is that of the copy the app receives, not that of the original', async () => {
  const answer = (uri: string) => ({ canceled: false as const, assets: [{ uri, width: 1, height: 1, fileSize: 9 }] });
  jest.mocked(launchCameraAsync).mockResolvedValue(answer('file:///copy.jpg'));
  expect(await takePhoto({ quality: 0.7 })).toMatchObject({ fileSize: 400_000 });
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(answer('file:///copy.jpg'));
  expect(await pickPhotos({ quality: 0.7, limit: 1 })).toMatchObject([{ fileSize: 400_000 }]);
  // In a browser only the picker knows the size.
  jest.mocked(launchImageLibraryAsync).mockResolvedValue(answer('data:image/jpeg;base64,'));
  expect(await pickPhotos({ quality: 0.7, limit: 1 })).toMatchObject([{ fileSize: 9 }]);
});
