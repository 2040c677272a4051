/*
 * Checks how capturing evidence falls back from the camera to the library, and how often the user
 * is told about it. The platform modules are mocked, while the component and the takeOrPickPhoto
 * helper it calls run for real. The first press makes camera and library fail in turn; the second
 * press goes straight to the library and succeeds.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { cameraPermission, photoLibraryPermission, pickPhotos, takePhoto } from '@/platform/photos';
import { showToast } from '@/platform/toast';
import { OpsEvidenceCapture } from './OpsEvidenceCapture';

jest.mock('@/platform/photos', () => ({
  cameraPermission: { request: jest.fn() },
  photoLibraryPermission: { request: jest.fn() },
  takePhoto: jest.fn(),
  pickPhotos: jest.fn(),
}));
jest.mock('@/platform/toast');

test('if the camera fails, a video is picked from the library; if that fails too, no further message is shown', async () => {
  const picked = jest.fn();
  jest.mocked(cameraPermission.request).mockResolvedValue({ granted: true } as never);
  jest.mocked(photoLibraryPermission.request).mockResolvedValue({ granted: true } as never);
  jest.mocked(takePhoto).mockRejectedValue(new Error('in use'));
  // The two one-time answers are used up in order: the fallback after the camera gets the error,
  // the later press on the library button gets the file.
  jest.mocked(pickPhotos).mockRejectedValueOnce(new Error('no library'));
  jest.mocked(pickPhotos).mockResolvedValueOnce([{ uri: 'file:///cache/1.MP4' } as never]);
  render(<OpsEvidenceCapture kind="video" editable onPicked={picked} testIDPrefix="film" />);

  fireEvent.press(screen.getByTestId('film-camera'));
  await waitFor(() => expect(pickPhotos).toHaveBeenCalledWith(expect.objectContaining({ video: true })));
  expect(showToast).toHaveBeenCalledWith({
    type: 'info',
    message: 'Máy này chưa mở được máy quay — chọn video từ thư viện.',
  });
  // Both buttons are disabled while a capture runs, so a press before this point would be ignored.
  await waitFor(() => expect(screen.getByTestId('film-library')).toBeEnabled());
  expect(picked).not.toHaveBeenCalled();

  // The name is generated and its extension comes out in lower case, though the picked file ends
  // in ".MP4".
  fireEvent.press(screen.getByTestId('film-library'));
  await waitFor(() =>
    expect(picked).toHaveBeenCalledWith({
      uri: 'file:///cache/1.MP4',
      name: expect.stringMatching(/^bang-chung-\d+\.mp4$/),
    }),
  );
  // The one message is the camera's; neither the failed fallback nor the later success has added
  // another.
  expect(showToast).toHaveBeenCalledTimes(1);
});
