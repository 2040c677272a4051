/*
 * Drives `loadSound` through one fake player that all tests share, and collects its reports as
 * words in `heard`. Changes to the player last: once `isLoaded` is set, it stays so for the next
 * test.
 */
import { loadSound } from './audioPlayer';

type Status = { isLoaded?: boolean; didJustFinish?: boolean; error?: string };
const mockPlayer = {
  isLoaded: false,
  // Replaced by the listener of the latest `loadSound`, so calling it plays the part of the native
  // player.
  report: (_status: Status) => {},
  addListener: (_event: string, listener: (status: Status) => void) => void (mockPlayer.report = listener),
  play: jest.fn(),
  pause: jest.fn(),
  remove: jest.fn(),
  release: jest.fn(),
};
jest.mock('expo-audio', () => ({ createAudioPlayer: () => mockPlayer }));

const load = () => {
  const heard: string[] = [];
  const sound = loadSound('file:///a.mp3', {
    onLoad: (failure) => heard.push(failure ? `cannot load: ${failure.message}` : 'loaded'),
    onEnd: (isPlayedThrough) => heard.push(isPlayedThrough ? 'played' : 'failed'),
  });
  return { sound, heard };
};
/**
 * Gives the promise callback that `loadSound` queues time to run.
 */
const settle = () => new Promise(process.nextTick);

// Each row pairs the expected reports with the statuses sent. In the last one the error after
// loading ends the sound, so the later finish is ignored.
test.each<[string[], Status[]]>([
  [
    ['loaded', 'played'],
    [{}, { isLoaded: true }, { isLoaded: true }, { isLoaded: true, didJustFinish: true }],
  ],
  [['cannot load: bad'], [{ error: 'bad' }, { error: 'bad' }, { isLoaded: true }]],
  [
    ['loaded', 'failed'],
    [{ isLoaded: true }, { error: 'bad' }, { didJustFinish: true }],
  ],
])('reports %p, each only once', (told, statuses) => {
  const { heard } = load();
  statuses.forEach(mockPlayer.report);
  expect(heard).toEqual(told);
});

test('a file that loads at once is reported, but only after loadSound has returned', async () => {
  // No status is sent here, so only the player's own `isLoaded` can lead to the report.
  mockPlayer.isLoaded = true;
  const { heard } = load();
  expect(heard).toEqual([]);
  await settle();
  expect(heard).toEqual(['loaded']);
});

// The player still counts as loaded, so the queued check would report it if `release` had not
// changed the state.
test('a released sound plays and reports nothing, and is released only once', async () => {
  const { sound, heard } = load();
  sound.release();
  sound.release();
  mockPlayer.report({ isLoaded: true });
  sound.play();
  await sound.stop();
  await settle();
  expect(heard).toEqual([]);
  expect([mockPlayer.play, mockPlayer.pause, mockPlayer.release].map((call) => call.mock.calls.length)).toEqual([
    0, 0, 1,
  ]);
});
