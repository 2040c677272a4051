/*
 * Drives `useHrmSubmit` in a rendered hook, with the upload, the request and the look-up mocked.
 * `open` renders the hook; its `begin` presses and hands back a waiter, so that a test can stop or
 * unmount while uploads are pending, and its `press` does both steps in one go. By default each
 * upload yields a key, the request succeeds and the look-up finds nothing.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { uploadViaPresigned } from './uploadViaPresigned';
import { useHrmSubmit } from './useHrmSubmit';

jest.mock('@/platform/toast');
jest.mock('./uploadViaPresigned', () => ({ uploadViaPresigned: jest.fn() }));
const upload = jest.mocked(uploadViaPresigned);

/**
 * The names cover a plain ending, one in capitals and none at all, which is declared as JPEG.
 */
const photos = ['a.png', 'b.PDF', 'giấy tờ'].map((name) => ({ uri: `file:///${name}`, name, size: 5 }));
const noAnswer = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };
const send = jest.fn<Promise<unknown>, [request: string, keys: string[]]>();
const lookUp = jest.fn<Promise<string | undefined>, [request: string]>();

beforeEach(() => {
  jest.resetAllMocks();
  upload.mockImplementation(async (_, { name }) => `key of ${name}`);
  send.mockResolvedValue({ data: {} });
  lookUp.mockResolvedValue(undefined);
});

const open = () => {
  const { result, unmount } = renderHook(() =>
    useHrmSubmit({
      rootKey: ['leaves'],
      uploadAddress: jest.fn(),
      send,
      lookUp,
      nameOf: (request: string) => `“${request}”`,
    }),
  );
  /** Presses, and returns a function that waits for the result. */
  const begin = async (request = 'đơn') => {
    let end: Promise<unknown> = Promise.resolve();
    // `void` keeps the submission's promise out of what `act` awaits. Otherwise `begin` would wait
    // for the whole submission and hang on an upload that never ends.
    await act(async () => void (end = result.current.press(request, photos)));
    return () => act(() => end);
  };
  return { result, unmount, begin, press: async (request?: string) => (await begin(request))() };
};

test('photos are declared by the ending of their names, and send gets their keys in order', async () => {
  expect(await open().press()).toEqual({ request: 'đơn', isSent: true });
  expect(send).toHaveBeenCalledWith('đơn', ['key of a.png', 'key of b.PDF', 'key of giấy tờ']);
  expect(upload.mock.calls.map(([, { type }]) => type)).toEqual(['image/png', 'application/pdf', 'image/jpeg']);
});

test('nothing is sent if the person stops or leaves during the uploads, and leaving shows a warning', async () => {
  useAuthStore.setState({ accessToken: 'token' });
  // This upload never settles, so the result awaited below can only come from `stop`.
  upload.mockReturnValue(new Promise(() => {}));
  const { begin, result, unmount } = open();
  const end = await begin();
  expect(result.current.stage).toBe('uploading');
  await act(async () => result.current.stop());
  expect(await end()).toBeUndefined();
  expect(result.current.stage).toBeNull();
  expect(showToast).not.toHaveBeenCalled();

  // The promise's executor runs at once and puts the real resolver here. All three photos get this
  // same promise, so a single call finishes every upload.
  let uploaded = (_: string) => {};
  upload.mockReturnValue(new Promise((resolve) => (uploaded = resolve)));
  const second = await begin();
  unmount();
  expect(showToast).toHaveBeenCalledWith({ type: 'warning', message: expect.stringMatching(/^“đơn” chưa được gửi/) });
  // The uploads succeed only after the unmount, which is the moment when a request could still
  // slip out.
  uploaded('key');
  expect(await second()).toBeUndefined();
  expect(send).not.toHaveBeenCalled();
});

// `found` is what the second look-up yields, and `sent` counts the requests of both presses: 1
// means that the second press sent nothing, 2 that it sent the changed form.
test.each([
  [
    'is not sent if that request has arrived, and the message names it',
    'đơn cũ',
    1,
    { isSent: false, isEarlier: true },
    /^“đơn cũ” gửi lần trước/,
  ],
  ['is sent if that request has not arrived', undefined, 2, { isSent: true }, undefined],
])('after a request without an answer, a changed form %s', async (_, found, sent, result, text) => {
  const { press } = open();
  // Request and look-up both fail once, so the outcome of the first press stays unknown. The
  // second press gets the default success if it sends.
  send.mockRejectedValueOnce(noAnswer);
  lookUp.mockRejectedValueOnce(noAnswer);
  expect(await press('đơn cũ')).toMatchObject({ isSent: false, message: expect.stringContaining('chưa rõ') });
  lookUp.mockResolvedValueOnce(found);
  expect(await press('đơn mới')).toMatchObject({ ...result, ...(text && { message: expect.stringMatching(text) }) });
  expect(send).toHaveBeenCalledTimes(sent);
});

test('only the result of a refusal has a code', async () => {
  const { press } = open();
  send.mockRejectedValueOnce({ status: 422, code: 'LEAVE_OT_CONFLICT', message: 'Trùng' });
  expect(await press()).toMatchObject({ isSent: false, code: 'LEAVE_OT_CONFLICT', message: 'Trùng' });
  // Only one of the three uploads fails, and that is enough to end the submission. `toEqual`
  // treats an undefined `code` like a missing one.
  upload.mockRejectedValueOnce(new Error('Không tải lên được'));
  expect(await press()).toEqual({ request: 'đơn', isSent: false, code: undefined, message: 'Không tải lên được' });
});
