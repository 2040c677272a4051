/*
 * Runs one scenario for both components that show stored photos: open the photo, let its large
 * copy fail, ask for a retry, and pass in a fresh address.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { HrmAttachmentGallery, HrmSelfieSlot } from '@/components/hrm';

const onRetry = jest.fn();
const evidence = (viewUrl: string) => [{ s3Key: 'proof', filename: 'proof.jpg', viewUrl }];

test.each([
  ['a selfie', (uri: string) => <HrmSelfieSlot label="Ảnh vào" uri={uri} onRetry={onRetry} />],
  ['an attachment', (uri: string) => <HrmAttachmentGallery items={evidence(uri)} onRetry={onRetry} />],
])('%s whose address has expired can be fetched again, even if only the full-size photo failed', (_name, photo) => {
  onRetry.mockClear();
  render(photo('/old'));
  expect(screen.UNSAFE_getByType(Image).props.cachePolicy).toBe('memory');
  fireEvent.press(screen.getByLabelText(/^Xem/));
  // The small photo stays mounted under the viewer, so the second image is the large one.
  const [, large] = screen.UNSAFE_getAllByType(Image);
  fireEvent(large!, 'error');
  expect(screen.queryByLabelText('Đóng ảnh')).toBeNull();

  fireEvent.press(screen.getByText(/thử lại/i));
  expect(onRetry).toHaveBeenCalledTimes(1);
  // The retry only calls `onRetry`; the new address has to come from the parent through the props.
  screen.rerender(photo('/new'));
  expect(screen.UNSAFE_getByType(Image).props.source).toBe('/new');
});
