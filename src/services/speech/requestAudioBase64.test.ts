/*
 * Checks how often and how soon `requestAudioBase64` repeats a request, and which failures end it
 * at once. `fetch` is a mock and time is Jest's fake clock, so `outcome` can pass through pauses
 * and time limits without waiting and report the result with the milliseconds it took. Each test
 * prepares the mock's answers first, then compares that report with the expected one.
 */
import { requestAudioBase64 } from './requestAudioBase64';

/**
 * The slash makes the encoded form, `secret%2Fkey`, differ from the raw one, so the last test can
 * check that both are removed.
 */
const apiKey = 'secret/key';
const request = { text: 'Phở bò', voice: 'vi-VN-Standard-A', speed: 1, apiKey };
const fetchMock = jest.fn();
const answer = (status: number, body: unknown = {}) => new Response(JSON.stringify(body), { status });

beforeEach(() => {
  jest.useFakeTimers();
  fetchMock.mockReset();
  globalThis.fetch = fetchMock;
});
afterEach(() => void jest.useRealTimers());

/** What became of a request, and after how many milliseconds. */
async function outcome() {
  const begun = Date.now();
  // Both handlers are attached before the clock moves, so a rejection on the way is not reported
  // as unhandled.
  const settled = requestAudioBase64(request).then(
    (audio) => ({ audio, after: Date.now() - begun }),
    (failure: Error) => ({ failure: failure.message, after: Date.now() - begun }),
  );
  await jest.advanceTimersByTimeAsync(60_000);
  return settled;
}

test('a busy service is asked again', async () => {
  fetchMock.mockResolvedValueOnce(answer(429)).mockResolvedValueOnce(answer(200, { audioContent: 'AAAA' }));
  expect(await outcome()).toEqual({ audio: 'AAAA', after: 400 });
});

test('a failing service is asked three times', async () => {
  // A response's body can be read only once, so each attempt needs a new response.
  fetchMock.mockImplementation(async () => answer(503, 'down'));
  // 400 + 800 ms: no pause follows the third failure.
  expect(await outcome()).toEqual({ failure: 'API Error: 503 - "down"', after: 1200 });
  expect(fetchMock).toHaveBeenCalledTimes(3);
});

test('the request is repeated after a network error and after an answer that isn’t JSON', async () => {
  fetchMock
    .mockRejectedValueOnce(new TypeError('Network request failed'))
    .mockResolvedValueOnce(new Response('<html>'))
    .mockResolvedValueOnce(answer(200, { audioContent: 'AAAA' }));
  expect(await outcome()).toEqual({ audio: 'AAAA', after: 1200 });
});

test.each([
  [403, {}, 'API Error: 403 - {}'],
  [400, {}, 'API Error: 400 - {}'],
  [200, {}, 'No audioContent returned from Google TTS'],
])('an answer %p ends the request without another attempt', async (status, body, failure) => {
  fetchMock.mockImplementation(async () => answer(status, body));
  expect(await outcome()).toEqual({ failure, after: 0 });
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('a request without an answer is given up after 15 seconds, and not repeated', async () => {
  // This request never settles by itself; it ends only through the abort signal.
  fetchMock.mockImplementation(
    (_url, { signal }: { signal: AbortSignal }) =>
      new Promise((_resolve, reject) => signal.addEventListener('abort', () => reject(new Error('Aborted')))),
  );
  expect(await outcome()).toEqual({ failure: 'Aborted', after: 15_000 });
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

test('no error message contains the key', async () => {
  fetchMock.mockResolvedValueOnce(answer(403, `key ${apiKey} refused`));
  expect(await outcome()).toEqual({ failure: 'API Error: 403 - "key *** refused"', after: 0 });
  // This error repeats the address, which ends with the encoded key.
  fetchMock.mockImplementation(async (url: string) => Promise.reject(new Error(`Cannot reach ${url}`)));
  expect(await outcome()).toMatchObject({ failure: expect.stringMatching(/key=\*\*\*$/) });
});
