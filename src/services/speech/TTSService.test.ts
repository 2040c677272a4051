/*
 * Checks the queue, the delay of repeated texts, the retry and the master switch, with the cloud
 * speech replaced by a mock that only takes time. The mock notes the second at which each text
 * begins, so one list shows both order and delay. Formatting, settings and stores are the real
 * ones.
 */
import { keyValueStore } from '@/platform/keyValueStore';
import { useProcessPriorityStore } from '@/stores/useProcessPriorityStore';
import { useTTSStore } from '@/stores/useTTSStore';
import { GoogleTTS } from './GoogleTTS';
import { stopAllSoundEffects } from './soundEffects';
import { TTSService } from './TTSService';

jest.mock('./GoogleTTS', () => ({ GoogleTTS: { speak: jest.fn() } }));
jest.mock('./soundEffects', () => ({ stopAllSoundEffects: jest.fn() }));

const say = jest.mocked(GoogleTTS.speak);
/** The texts that were spoken, each after the second at which it began. */
let heard: string[];
let begun: number;
const hear = (text: string) => heard.push(`${(Date.now() - begun) / 1000} ${text}`);

beforeEach(() => {
  // Each test begins a minute after the time at which the previous one left the faked clock. The
  // service remembers its last text between tests, and without the gap an equal text could count
  // as repeated.
  jest.useFakeTimers({ now: Date.now() + 60_000 });
  keyValueStore.clear();
  heard = [];
  begun = Date.now();
  // Every text takes three seconds.
  say.mockReset().mockImplementation(async (text) => {
    hear(text);
    await new Promise((done) => setTimeout(done, 3000));
  });
  jest.mocked(stopAllSoundEffects).mockClear();
});

test('new, reminded and cancelled dishes are spoken one after another', async () => {
  const line = { id: 7, name: 'Phở bò', quantity: 2, unit: 'phần' };
  void TTSService.speak(TTSService.formatNewDishes([line], { orderKey: 'Bàn 5' }));
  void TTSService.speakRemindDishes([{ key: 'Bàn 5', order_type: 3, products: [line] }], '1', '1');
  void TTSService.speakCancelDish({ ...line, tables: [{ name: '5', type: 1 }] });
  expect([TTSService.isSpeaking(), useTTSStore.getState().isSpeaking]).toEqual([true, true]);
  // Three texts of 3000 ms each end at 9000 ms, so the last is still being spoken one millisecond
  // earlier.
  await jest.advanceTimersByTimeAsync(8999);
  expect(useTTSStore.getState().isSpeaking).toBe(true);
  await jest.advanceTimersByTimeAsync(1);
  expect(heard).toEqual([
    '0 Món mới Bàn 5: 2 phần Phở bò.',
    '3 Nhắc món: Bàn 5: 2 phần Phở bò',
    '6 Hủy: 2 phần Phở bò. Bàn 5',
  ]);
  expect([TTSService.isSpeaking(), useTTSStore.getState().isSpeaking]).toEqual([false, false]);
  // Only the first text finds the queue idle; the others join it while it is busy.
  expect(stopAllSoundEffects).toHaveBeenCalledTimes(1);
});

test('a text repeated at once is delayed, unless another one was spoken in between', async () => {
  // Speaking takes no time here, so any delay comes from the rule about repeated texts.
  say.mockImplementation(async (text) => void hear(text));
  void TTSService.speak('A');
  await jest.advanceTimersByTimeAsync(500);
  // 500 ms after the first "A", so it waits the remaining 1500 ms and begins at second 2.
  void TTSService.speak('A');
  await jest.advanceTimersByTimeAsync(5000);
  // The second "B" follows "C", and only the last text is compared, so it isn't delayed.
  for (const text of ['B', 'C', 'B']) void TTSService.speak(text);
  await jest.advanceTimersByTimeAsync(0);
  expect(heard).toEqual(['0 A', '2 A', '5.5 B', '5.5 C', '5.5 B']);
});

test('a text that fails is tried once more, and the next one is still spoken', async () => {
  // Two failures use up both the first attempt and the single retry for "bad".
  say.mockRejectedValueOnce(new Error()).mockRejectedValueOnce(new Error());
  await TTSService.speak('bad');
  void TTSService.speak('good');
  await jest.advanceTimersByTimeAsync(0);
  expect(say.mock.calls.map(([text]) => text)).toEqual(['bad', 'bad', 'good']);
  // Lets "good" end, so that the queue is idle again for the next test.
  await jest.advanceTimersByTimeAsync(3000);
});

test('a text that never ends delays the next one for ten minutes at most', async () => {
  // Doesn't call `hear`, so only the next text is listed.
  say.mockImplementationOnce(() => new Promise(() => {}));
  void TTSService.speak('endless');
  void TTSService.speak('next');
  // 600 seconds until the limit, then 3 for the next text.
  await jest.advanceTimersByTimeAsync(603_000);
  expect(heard).toEqual(['600 next']);
  expect(TTSService.isSpeaking()).toBe(false);
});

test('switched off, nothing is said', async () => {
  expect(await TTSService.getSettings()).toEqual({ enabled: true });
  await TTSService.updateSettings({ enabled: false });
  await TTSService.speak('A');
  await TTSService.speak('');
  expect(say).not.toHaveBeenCalled();
  expect(TTSService.isSpeaking()).toBe(false);
});

test('a starred dish is announced as having priority', () => {
  // Stars are texts while the dish has a numeric id; the two must still match.
  useProcessPriorityStore.setState({ priorityIds: ['7'] });
  expect(
    TTSService.formatOrderGroup({ key: 'Bàn 5', products: [{ id: 7, name: 'Phở', quantity: 1, unit: 'tô' }] }),
  ).toBe('Bàn 5: ưu tiên trước 1 tô Phở');
});
