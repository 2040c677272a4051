/*
 * Tests taking, limiting and removing a payment's photos, with the camera and the scaling mocked.
 * `Screen` owns the list as a form would and copies it to `current` after each change, where
 * `uris` reads it. The tests queue camera results with `taken` and then press the tiles by their
 * visible text.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { Alert } from 'react-native';
import { takePhoto } from '@/platform/photos';
import type { ProofPhoto } from '@/services/apis/paymentApi';
import { isHeldBack } from '../../../../test/touch';
import { downscaleProof } from './downscaleProof';
import { PaymentProofCapture } from './PaymentProofCapture';

jest.mock('@/platform/photos', () => ({
  cameraPermission: { get: async () => ({ granted: true }) },
  takePhoto: jest.fn(),
}));
jest.mock('./downscaleProof', () => ({ serveDownscaling: () => () => {}, downscaleProof: jest.fn() }));

/**
 * Queues a result for one call of the camera, so a test must call this before the press that uses
 * it. `as never` lets the incomplete photo past the type check.
 */
const taken = (uri: string, fileSize?: number) =>
  jest.mocked(takePhoto).mockResolvedValueOnce({ uri, width: 10, height: 10, fileSize } as never);
const photo = (uri: string): ProofPhoto => ({ uri, name: `${uri}.jpg`, type: 'image/jpeg' });
const alert = jest.spyOn(Alert, 'alert');

let current: ProofPhoto[] = [];
function Screen({ initial, disabled }: { initial: ProofPhoto[]; disabled?: boolean }) {
  const [photos, setPhotos] = useState(initial);
  useEffect(() => {
    current = photos;
  }, [photos]);
  return <PaymentProofCapture photos={photos} onChange={setPhotos} disabled={disabled} />;
}
const uris = () => current.map(({ uri }) => uri);

beforeEach(() => {
  // Clearing forgets the calls but keeps the implementations. The scaling mock is therefore set
  // again, or the promise from the first test would also answer the later ones.
  jest.clearAllMocks();
  jest.mocked(downscaleProof).mockImplementation(async (uri) => uri);
});

test('a photo that is removed while the next one is scaled stays removed', async () => {
  // Becomes the promise's resolve function below, so the test itself decides when the scaling
  // ends.
  let scaled = (_uri: string) => {};
  jest.mocked(downscaleProof).mockReturnValue(new Promise((resolve) => (scaled = resolve)));
  render(<Screen initial={[photo('wrong'), photo('right')]} />);
  taken('big');
  fireEvent.press(screen.getByText('Chụp thêm'));
  // This second press comes while the first photo is under way and must be ignored; the last line
  // of the test counts a single call of the camera.
  fireEvent.press(screen.getByText('Chụp thêm'));
  await waitFor(() => expect(downscaleProof).toHaveBeenCalledTimes(1));
  // Removes 'wrong' while 'big' is being scaled. The new photo must join the list as it is by
  // then, ['right'], and not the one from the time of the tap.
  fireEvent.press(screen.getAllByLabelText('Bỏ ảnh chưa lưu')[0]!);
  await act(async () => scaled('small'));
  expect(uris()).toEqual(['right', 'small']);
  // The scaled address differs from the one taken, so the photo gets a generated name and the JPEG
  // type.
  expect(current[1]).toMatchObject({ name: expect.stringMatching(/^proof-\d+\.jpg$/), type: 'image/jpeg' });
  expect(takePhoto).toHaveBeenCalledTimes(1);
});

test('a double tap removes one photo, not its neighbour too', () => {
  render(<Screen initial={['a', 'b', 'c'].map(photo)} />);
  const first = () => screen.getAllByLabelText('Bỏ ảnh chưa lưu')[0]!;
  expect(isHeldBack(first())).toBe(false);
  fireEvent.press(first());
  expect(uris()).toEqual(['b', 'c']);
  // The first button now belongs to 'b', which has moved to where 'a' was. It must hold back
  // touches for the moment, or the second tap would remove 'b' too.
  expect(isHeldBack(first())).toBe(true);
});

test('a photo may have up to 10 MB; a camera failure is shown, and the next tap works', async () => {
  render(<Screen initial={[]} />);
  // The tile's text changes after the first photo, so the pattern takes both. Its `$` keeps out
  // the longer reminder that also starts with 'Chụp ảnh'.
  const press = () => act(async () => fireEvent.press(screen.getByText(/^Chụp (ảnh|thêm)$/)));
  expect(screen.getByText('Chụp ảnh minh chứng cho khoản này')).toBeTruthy();
  jest.mocked(takePhoto).mockRejectedValueOnce(new Error('in use'));
  await press();
  expect(alert).toHaveBeenLastCalledWith('Lỗi', 'Không thể chụp ảnh. Vui lòng thử lại.');
  // 10 × 1024 × 1024 is 10,485,760 bytes: this photo is one byte over, and the next one fits
  // exactly.
  taken('large', 10_485_761);
  await press();
  expect(alert).toHaveBeenLastCalledWith('Ảnh quá lớn', 'Mỗi ảnh tối đa 10 MB');
  taken('fits', 10_485_760);
  await press();
  expect(uris()).toEqual(['fits']);
  expect(screen.queryByText('Chụp ảnh minh chứng cho khoản này')).toBeNull();
});

test('at most five photos can be added, and none can be removed while they are being sent', () => {
  const five = ['a', 'b', 'c', 'd', 'e'].map(photo);
  const { rerender } = render(<Screen initial={five} />);
  expect(screen.queryByText('Chụp thêm')).toBeNull();
  expect(screen.getAllByLabelText('Bỏ ảnh chưa lưu')).toHaveLength(5);
  // `Screen` reads `initial` only on its first render, so just `disabled` changes here.
  rerender(<Screen initial={five} disabled />);
  expect(screen.queryByLabelText('Bỏ ảnh chưa lưu')).toBeNull();
});
