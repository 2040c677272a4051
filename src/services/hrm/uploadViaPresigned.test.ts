/*
 * Follows `uploadViaPresigned` from the request for an address to the storage key it returns, with
 * the platform's file functions mocked. `address` stands for the service that hands out upload
 * addresses, `send` for the object store and `size` for the file system. Their defaults make an
 * upload succeed, so a test changes just the step it is about.
 */
import { fileSize, sendFile } from '@/platform/files';
import { useAuthStore } from '@/stores/useAuthStore';
import { uploadViaPresigned } from './uploadViaPresigned';

jest.mock('@/platform/files', () => ({ fileSize: jest.fn(), sendFile: jest.fn() }));
const size = jest.mocked(fileSize);
const send = jest.mocked(sendFile);

const file = { uri: 'file:///anh%201.heic', name: 'ảnh 1.heic', type: 'image/heic' };
const upload = { uploadUrl: 'https://store/1', method: 'PUT', s3Key: 'evidence/1' };
const address = jest.fn();

// `resetAllMocks` removes implementations as well as recorded calls, so the defaults have to be
// set after it.
beforeEach(() => {
  jest.resetAllMocks();
  address.mockResolvedValue({ data: { data: upload } });
  send.mockResolvedValue({ status: 200, body: '' });
  size.mockReturnValue(2048);
});

test('a HEIC photo is declared as JPEG, but sent with its own type', async () => {
  await expect(uploadViaPresigned(address, file)).resolves.toBe('evidence/1');
  expect(address).toHaveBeenCalledWith({ filename: 'ảnh 1.heic', contentType: 'image/jpeg', sizeBytes: 2048 });
  expect(send.mock.calls).toEqual([
    [
      'https://store/1',
      file.uri,
      { method: 'PUT', headers: { 'Content-Type': 'image/heic' }, signal: expect.any(AbortSignal) },
    ],
  ]);
});

test('the headers that come with the upload address replace our own, in any spelling', async () => {
  // The lower-case name matters: if it were compared exactly, our own `Content-Type` would be sent
  // beside it.
  const headers = { 'content-type': 'image/jpeg', 'x-amz-acl': 'private' };
  address.mockResolvedValue({ data: { data: { ...upload, headers } } });
  await uploadViaPresigned(address, file);
  expect(send.mock.calls[0]![2].headers).toEqual(headers);
});

test.each([
  ['the given one, even if that is 0', { sizeBytes: 0 }, 2048, 0],
  ['read from the file if none is given', {}, 2048, 2048],
  ['1 for an empty file', {}, 0, 1],
  ['1 for a file with a content:// address', { uri: 'content://media/1' }, 2048, 1],
  ['1 for an unreadable file', {}, undefined, 1],
])('the declared file size is %s', async (_, more, read, declared) => {
  size.mockImplementation(() => {
    if (read === undefined) throw new Error('no such file');
    return read;
  });
  await uploadViaPresigned(address, { ...file, ...more });
  expect(address.mock.calls[0]![0].sizeBytes).toBe(declared);
});

const failed = 'Không tải lên được tệp “ảnh 1.heic”. Vui lòng thử lại.';

// The rows hold functions because `beforeEach` resets the mocks after this table is built; the
// test body calls them. A 307 fails the 200 to 299 check, the login page fails on its `<html`
// despite status 200, and without a key nothing is sent. A lost connection is caught, so it ends
// in the same message.
test.each<[string, () => unknown]>([
  ['the store refuses the file', () => send.mockResolvedValue({ status: 403, body: '' })],
  ['the store redirects the request', () => send.mockResolvedValue({ status: 307, body: '' })],
  [
    'a Wi-Fi answers with its login page',
    () => send.mockResolvedValue({ status: 200, body: '<!DOCTYPE html><html></html>' }),
  ],
  ['the connection is lost', () => send.mockRejectedValue(new Error('Software caused connection abort'))],
  [
    'the service sends no storage key',
    () => address.mockResolvedValue({ data: { data: { ...upload, s3Key: undefined } } }),
  ],
])('the upload rejects if %s', async (_, happens) => {
  happens();
  await expect(uploadViaPresigned(address, file)).rejects.toThrow(failed);
});

test('an upload rejects if somebody else has signed in since', async () => {
  // The token changes while the file is on its way, after the session was taken at the start. The
  // store accepts the file, so only the final session check can reject.
  send.mockImplementation(async () => {
    useAuthStore.setState({ accessToken: 'of somebody else' });
    return { status: 200, body: '' };
  });
  await expect(uploadViaPresigned(address, file)).rejects.toThrow('Phiên đăng nhập đã hết hạn');
});

test('an upload without an answer is given up after two minutes', async () => {
  jest.useFakeTimers();
  // This promise settles only through the abort signal, so the test would hang if the signal
  // weren't passed on.
  send.mockImplementation(
    (_url, _uri, { signal }) =>
      new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error()))),
  );
  // The expectation is attached before the clock moves, so that the rejection already has a
  // handler when it comes.
  const uploading = expect(uploadViaPresigned(address, file)).rejects.toThrow(failed);
  await jest.advanceTimersByTimeAsync(119_999);
  // One timer still pending at 119,999 ms shows that the limit hasn't struck yet; the next
  // millisecond fires it.
  expect(jest.getTimerCount()).toBe(1);
  await jest.advanceTimersByTimeAsync(1);
  await uploading;
  jest.useRealTimers();
});

test('nothing is sent without an upload address', async () => {
  address.mockResolvedValue({ data: {} });
  await expect(uploadViaPresigned(address, file)).rejects.toThrow('Không lấy được presigned upload URL');
  expect(send).not.toHaveBeenCalled();
});
