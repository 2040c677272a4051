/*
 * Tests PaperFormCapture with fake files and mocked photo functions: the way from a failing camera
 * to the library, the removal of photos and what happens to their files. Sheet plays the parent:
 * it keeps the list in state and passes each new list to `told`, from which photos() reads the
 * latest. Before each test the library is allowed and returns one photo, so a test sets up only
 * what differs.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { cameraPermission, photoLibraryPermission, pickPhotos, takePhoto } from '@/platform/photos';
import { showToast } from '@/platform/toast';
import { files } from '../../../../test/fakeFiles';
import { PaperFormCapture, type PaperFormPhoto } from './PaperFormCapture';

// Jest lifts these calls above the imports, so the factory fetches the fake itself. The component
// and the imported `files` then share one set of files.
jest.mock('@/platform/files', () => jest.requireActual('../../../../test/fakeFiles').filesModule);
jest.mock('@/platform/photos', () => ({
  cameraPermission: { request: jest.fn() },
  photoLibraryPermission: { request: jest.fn() },
  takePhoto: jest.fn(),
  pickPhotos: jest.fn(),
}));
jest.mock('@/platform/toast');

const told = jest.fn<void, [PaperFormPhoto[]]>();
/**
 * Empty until the first change, even though Sheet already shows one photo.
 */
const photos = () => told.mock.lastCall?.[0] ?? [];
function Sheet({ spared }: Pick<ComponentProps<typeof PaperFormCapture>, 'spared'>) {
  // Starts with an invented photo that has no file. The first photo added is therefore the second
  // in the list, at index 1.
  const [kept, setKept] = useState<PaperFormPhoto[]>([{ uri: 'demo:1', name: 'Phiếu mẫu' }]);
  const change = (next: PaperFormPhoto[]) => {
    setKept(next);
    told(next);
  };
  return <PaperFormCapture photos={kept} editable spared={spared} onChange={change} />;
}

const allow = (permission: typeof cameraPermission, granted: boolean) =>
  jest.mocked(permission.request).mockResolvedValue({ granted } as never);

beforeEach(() => {
  // This also drops the implementations of the mocks, so the defaults have to be set after it.
  jest.resetAllMocks();
  allow(photoLibraryPermission, true);
  jest
    .mocked(pickPhotos)
    .mockResolvedValue([{ uri: 'file:///cache/1.JPG', fileSize: 10, mimeType: 'image/jpeg' } as never]);
});

test.each([
  ['is not allowed', () => allow(cameraPermission, false)],
  [
    'does not open',
    () => {
      allow(cameraPermission, true);
      jest.mocked(takePhoto).mockRejectedValue(new Error('in use'));
    },
  ],
])('if the camera %s, the photo library opens instead, and the picked photo gets a name', async (_why, happen) => {
  happen();
  render(<Sheet />);
  fireEvent.press(screen.getByTestId('paper-camera'));
  await waitFor(() => expect(photos()).toHaveLength(2));
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'info' }));
  expect(photos()[1]).toEqual({
    uri: 'file:///cache/1.JPG',
    name: expect.stringMatching(/^phieu-danh-gia-\d+\.jpg$/),
    sizeBytes: 10,
    mimeType: 'image/jpeg',
  });
});

test('removing a photo deletes its file; without access to the photo library nothing is added', async () => {
  files.clear();
  files.set('file:///cache/1.JPG', 10);
  render(<Sheet />);
  fireEvent.press(screen.getByTestId('paper-library'));
  await waitFor(() => expect(photos()).toHaveLength(2));
  // The first press removes the invented photo and leaves the one file alone. The picked photo
  // then moves to index 0, so the second press on the same button deletes its file.
  fireEvent.press(screen.getByTestId('paper-remove-0'));
  expect(files.size).toBe(1);
  fireEvent.press(screen.getByTestId('paper-remove-0'));
  expect([photos().length, files.size]).toEqual([0, 0]);

  allow(photoLibraryPermission, false);
  // The buttons are disabled until the previous pick has ended, and a press on a disabled button
  // would do nothing.
  await waitFor(() => expect(screen.getByTestId('paper-library')).toBeEnabled());
  fireEvent.press(screen.getByTestId('paper-library'));
  await waitFor(() => expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'warning' })));
  expect(photos()).toEqual([]);
});

test('the file of a removed photo stays while a saved record shows it', async () => {
  files.clear();
  files.set('file:///cache/1.JPG', 10);
  render(<Sheet spared={[{ uri: 'file:///cache/1.JPG' }]} />);
  fireEvent.press(screen.getByTestId('paper-library'));
  await waitFor(() => expect(photos()).toHaveLength(2));
  fireEvent.press(screen.getByTestId('paper-remove-1'));
  expect([photos().length, files.size]).toEqual([1, 1]);
});
