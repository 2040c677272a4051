/*
 * Drives the attachment field with the permission check and the photo picker mocked. It covers the
 * limit given to the picker, the names of new photos, removal, a full list and a refused
 * permission.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { HrmAttachmentField } from '@/components/hrm';
import { ensureDevicePermission } from '@/platform/devicePermission';
import { pickPhotos } from '@/platform/photos';

jest.mock('@/platform/devicePermission', () => ({ ensureDevicePermission: jest.fn(async () => 'granted') }));
// Returns two photos whatever the limit, so the first test also shows that the field drops the
// surplus one.
jest.mock('@/platform/photos', () => ({
  pickPhotos: jest.fn(async () => [{ uri: 'file:///2.jpg' }, { uri: 'file:///3.jpg' }]),
}));

const held = { uri: 'file:///1.jpg', name: 'don-thuoc.jpg' };
const onChange = jest.fn();
/**
 * The press starts a chain of promises; the async `act` lets them settle before the test goes on.
 */
const pick = () => act(async () => void fireEvent.press(screen.getByText('Đính kèm ảnh / tài liệu')));
beforeEach(() => jest.clearAllMocks());

test('people can pick only as many photos as there is room for', async () => {
  render(<HrmAttachmentField value={[held]} onChange={onChange} max={2} />);
  await pick();
  expect(pickPhotos).toHaveBeenCalledWith({ limit: 1, quality: 0.7 });
  expect(onChange).toHaveBeenLastCalledWith([held, { uri: 'file:///2.jpg', name: 'chung-tu-2.jpg' }]);
  fireEvent.press(screen.getByRole('button', { name: 'Bỏ don-thuoc.jpg' }));
  // The list is empty because `value` is still `[held]`: the mocked `onChange` doesn't feed the
  // picked photo back.
  expect(onChange).toHaveBeenLastCalledWith([]);
  screen.rerender(<HrmAttachmentField value={[held, held]} onChange={onChange} max={2} />);
  expect(screen.queryByText('Đính kèm ảnh / tài liệu')).toBeNull();
});

test('doesn’t open the photo library without permission', async () => {
  jest.mocked(ensureDevicePermission).mockResolvedValueOnce('denied');
  render(<HrmAttachmentField value={[held]} onChange={onChange} max={2} />);
  await pick();
  expect(pickPhotos).not.toHaveBeenCalled();
});
