/*
 * Exercises the speech module end to end against a faked player, a faked `fetch` and the web
 * version of the cache folder, so requests, files and sounds can be counted. The tests share the
 * key, the settings store, the folder and the list of sounds; the setup before each one resets
 * them, which is why every test starts with an empty cache. Time is faked too: tests about
 * timeouts start `speak` without awaiting it, move the clock and then look at the outcome.
 */
import { cacheFolder } from '@/platform/cacheFolder';
import { keyValueStore } from '@/platform/keyValueStore';
import { audioPlayer, sounds } from '../../../test/fakeSounds';
import { GoogleTTS } from './GoogleTTS';

/**
 * An object rather than a plain string, as tests change the key later and the mocked getter reads
 * it at each call. Jest moves the mocks above the imports and lets them use outer variables only
 * if their names begin with `mock`.
 */
const mockEnv = { key: 'test-key' };
jest.mock('../apis/environment', () => ({ getEnvGoogleTTSConfig: () => mockEnv.key }));
jest.mock('@/platform/audioPlayer', () => jest.requireActual('../../../test/fakeSounds').audioPlayer);
// Makes one folder and hands it out for every call, so the tests look into the same files as the
// code they check.
jest.mock('@/platform/cacheFolder', () => {
  const { cacheFolder: make } = jest.requireActual('@/platform/cacheFolder.web');
  const folder = make();
  return { cacheFolder: () => folder };
});

const folder = cacheFolder('google-tts');
const fetchMock = jest.fn();
const audio = (bytes: number) => Buffer.alloc(bytes, 1).toString('base64');
const stored = () => JSON.parse(keyValueStore.getItem('google_tts_settings') ?? 'null');
/**
 * Turns success or failure into a text. It handles a rejection from the start, so one that comes
 * while the clock is being moved isn't reported as unhandled.
 */
const fail = async (task: Promise<void>) =>
  task.then(
    () => 'fine',
    (failure: Error) => failure.message,
  );

beforeEach(() => {
  jest.useFakeTimers();
  mockEnv.key = 'test-key';
  keyValueStore.clear();
  folder.names().forEach(folder.remove);
  sounds.length = 0;
  audioPlayer.onSound = undefined;
  // 257 bytes is one more than the size rejected below. Each call needs a new `Response`, because
  // a body can be read only once.
  fetchMock.mockReset().mockImplementation(async () => Response.json({ audioContent: audio(257) }));
  globalThis.fetch = fetchMock;
});
afterEach(() => void jest.useRealTimers());

test('a text spoken before is played from the cache, unless voice or speed differ', async () => {
  await GoogleTTS.speak('abc');
  await GoogleTTS.speak('abc');
  expect(folder.names()).toEqual(['35f94c797dca4ac516.mp3']);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  await GoogleTTS.speak('abc', { speed: 1 });
  await GoogleTTS.speak('abc', { voice: 'vi-VN-Standard-B' });
  expect(fetchMock).toHaveBeenCalledTimes(3);
  expect(sounds.map(({ log }) => log)).toEqual(Array(4).fill(['play', 'release']));
});

test('a cached file too small for speech is fetched again, and a fetched one is rejected', async () => {
  // Plants a file under the name that `speak('abc')` looks up; the size of 257 afterwards proves
  // that it was replaced.
  folder.writeBase64('35f94c797dca4ac516.mp3', audio(256));
  await GoogleTTS.speak('abc');
  expect(folder.size('35f94c797dca4ac516.mp3')).toBe(257);
  fetchMock.mockImplementation(async () => Response.json({ audioContent: audio(256) }));
  expect(await fail(GoogleTTS.speak('xyz'))).toBe('Google TTS audio too small (256 bytes)');
  expect(folder.names()).toHaveLength(1);
});

test('the oldest of 81 cached files is deleted, even if it was just played', async () => {
  for (let i = 0; i < 80; i++) {
    await GoogleTTS.speak(`dish ${i}`);
    // Keeps the texts from all being spoken in the same millisecond, which would leave no oldest
    // file.
    jest.advanceTimersByTime(10);
  }
  const [first, second] = folder.names();
  // Played from the cache, which must not make the file count as newer: the 81st file still pushes
  // it out.
  await GoogleTTS.speak('dish 0');
  await GoogleTTS.speak('one more');
  expect(folder.names()).toHaveLength(80);
  expect(folder.names()).not.toContain(first);
  expect(folder.names()).toContain(second);
});

test.each<[string, (sound: (typeof sounds)[number]) => void, string]>([
  ['fails while it is played', (sound) => (sound.onLoad(), sound.onEnd(false)), 'Google TTS audio playback failed'],
  ['cannot be loaded', (sound) => sound.onLoad(new Error('Bad file')), 'Bad file'],
  ['never loads', () => {}, 'Google TTS load timeout'],
  ['never finishes playing', (sound) => sound.onLoad(), 'Google TTS playback stalled'],
])('a file that %s is fetched again and played once more', async (_how, onSound, message) => {
  // Runs for each new sound, so the second attempt fails like the first and its error reaches the
  // caller.
  audioPlayer.onSound = onSound;
  const outcome = fail(GoogleTTS.speak('abc'));
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await outcome).toBe(message);
  expect(fetchMock).toHaveBeenCalledTimes(2);
  expect(sounds.map(({ log }) => log.filter((step) => step === 'release'))).toEqual([['release'], ['release']]);
});

test('a long text isn’t taken for stalled while it makes progress', async () => {
  audioPlayer.onSound = (sound) => {
    sound.onLoad();
    // The position advances once a second for 40 seconds; in the stalled case above it stands
    // still.
    const clock = setInterval(() => (sound.at += 1), 1000);
    setTimeout(() => (clearInterval(clock), sound.onEnd(true)), 40_000);
  };
  const outcome = fail(GoogleTTS.speak('abc'));
  await jest.advanceTimersByTimeAsync(41_000);
  expect(await outcome).toBe('fine');
  expect(sounds).toHaveLength(1);
});

test('two texts that load at the same time are not played together', async () => {
  audioPlayer.onSound = () => {};
  void fail(GoogleTTS.speak('one'));
  void fail(GoogleTTS.speak('two'));
  await jest.advanceTimersByTimeAsync(10);
  // Both files finish loading only now, one right after the other, so the second has to stop the
  // first.
  sounds.forEach((sound) => sound.onLoad());
  expect(sounds.map(({ log }) => log)).toEqual([['play', 'stop'], ['play']]);
});

test('no request is sent without a key or while switched off', async () => {
  mockEnv.key = '';
  expect(await fail(GoogleTTS.speak('abc'))).toBe('API key not configured');
  await GoogleTTS.updateSettings({ enabled: false });
  // The key is still empty here: the switch is checked before the key, so there is no error.
  expect(await fail(GoogleTTS.speak('abc'))).toBe('fine');
  expect(fetchMock).not.toHaveBeenCalled();
});

test('two settings changed at the same time are both stored, and the key never is', async () => {
  keyValueStore.setItem(
    'google_tts_settings',
    JSON.stringify({ enabled: true, voice: 'male-2', speed: 0, apiKey: 'old' }),
  );
  expect(await GoogleTTS.getSettings()).toEqual({
    enabled: true,
    voice: 'vi-VN-Standard-D',
    speed: 0,
    apiKey: 'test-key',
  });
  // Both updates begin before either has ended. If each wrote back the whole record it had read,
  // one change would be lost.
  await Promise.all([GoogleTTS.updateSettings({ speed: 1 }), GoogleTTS.updateSettings({ voice: 'vi-VN-Standard-C' })]);
  expect(stored()).toEqual({ enabled: true, voice: 'vi-VN-Standard-C', speed: 1 });
});
