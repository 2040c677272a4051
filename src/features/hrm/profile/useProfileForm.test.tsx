/*
 * Tests the profile form's hook, and once the avatar's hook beside it, with the API, the photo
 * picker, the upload and the toasts mocked. The helper `saved` takes a form through edit, change
 * and save to just before the edit ends by itself; from there the tests let the time run out, type
 * on or start again. Two tests hold back an answer of the API instead, to see what the form does
 * while a request is pending.
 */
import { act, renderHook } from '@testing-library/react-native';
import { ensureDevicePermission } from '@/platform/devicePermission';
import { pickPhotos } from '@/platform/photos';
import { uploadViaPresigned } from '@/services/hrm/uploadViaPresigned';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import * as api from '../employees/employeesApi';
import { useAvatarChange } from './useAvatarChange';
import { useProfileForm } from './useProfileForm';

jest.mock('@/platform/toast');
jest.mock('@/platform/devicePermission');
jest.mock('@/platform/photos');
jest.mock('@/services/hrm/uploadViaPresigned');
jest.mock('../employees/employeesApi');

const profile = { id: '1', phone: '0900000001', permanentAddress: '3 Trần Hưng Đạo' };

isolateEachTest();

/**
 * Leaves the form 100 ms before its automatic end: 1700 of the 1800 ms have passed and it is still
 * editing.
 */
async function saved() {
  jest.mocked(api.updateMyProfile).mockReturnValue(answer(null));
  const { result, rerender } = renderHook(useProfileForm, { wrapper, initialProps: profile });
  act(() => result.current.edit());
  act(() => result.current.change('phone', '0900000002'));
  act(() => result.current.save());
  await wait();
  // The new number comes back as a prop, as it would after a refetch. Only now does the typed text
  // equal the stored one, which makes `isDirty` false.
  rerender({ ...profile, phone: '0900000002' });
  expect(result.current).toMatchObject({ isSaved: true, isDirty: false });
  await wait(1700);
  expect(result.current.isEditing).toBe(true);
  return result;
}

test('editing ends by itself shortly after a save', async () => {
  const result = await saved();
  await wait(100);
  expect(result.current).toMatchObject({ isSaved: false, isEditing: false });
});

test('editing doesn’t end by itself if the person types on or starts again', async () => {
  const typing = await saved();
  act(() => typing.current.change('permanentAddress', '12 Lê Lai'));
  const anew = await saved();
  act(() => anew.current.end());
  act(() => anew.current.edit());
  await wait(5000);
  expect(typing.current).toMatchObject({ isEditing: true, values: { permanentAddress: '12 Lê Lai' } });
  expect(anew.current.isEditing).toBe(true);
});

test('text typed while a save is in progress stays in the form', async () => {
  let arrive = (_: unknown) => {};
  // The promise's resolver is kept in `arrive`, so that the address can be typed after the request
  // has gone out and before its answer comes.
  jest.mocked(api.updateMyProfile).mockReturnValue(new Promise((resolve) => (arrive = resolve)) as never);
  const { result } = renderHook(useProfileForm, { wrapper, initialProps: profile });
  act(() => result.current.edit());
  act(() => result.current.change('phone', '0900000002'));
  act(() => result.current.save());
  act(() => result.current.change('permanentAddress', '12 Lê Lai'));
  arrive({ status: 200, data: { data: null } });
  await wait(5000);
  expect(result.current).toMatchObject({ isEditing: true, isBusy: false, values: { permanentAddress: '12 Lê Lai' } });
});

test('a phone number is saved without waiting for the new picture', async () => {
  jest.mocked(ensureDevicePermission).mockResolvedValue('granted');
  jest.mocked(pickPhotos).mockResolvedValue([{ uri: 'me.jpg' }] as never);
  jest.mocked(uploadViaPresigned).mockResolvedValue('avatars/1');
  // Only the picture's request gets this promise, which never settles. The phone number's request
  // gets the answer that `saved` sets up.
  jest.mocked(api.updateMyProfile).mockReturnValueOnce(new Promise(() => {}) as never);
  const avatar = renderHook(useAvatarChange, { wrapper });
  await act(() => avatar.result.current.change());
  expect(api.updateMyProfile).toHaveBeenCalledWith({ avatarS3Key: 'avatars/1' }, expect.anything());
  await saved();
});
