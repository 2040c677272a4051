/*
 * Checks how the recorder wraps expo-audio, using one fake native recorder for both tests: a
 * missing address makes `stop` reject, and a reported error overrides the native status.
 */
import { loadAudio } from './audioRecording';

const mockRecorder = {
  stop: jest.fn(),
  uri: 'file:///take.m4a',
  addListener: jest.fn(),
  // Says that it is recording even after a failure, as Android does.
  getStatus: () => ({ durationMillis: 1000, isRecording: true }),
};
jest.mock('expo', () => ({ requireOptionalNativeModule: () => ({}) }));
jest.mock('expo-audio', () => ({
  AudioModule: { AudioRecorder: jest.fn(() => mockRecorder) },
  RecordingPresets: { HIGH_QUALITY: { extension: '.m4a', android: { outputFormat: 'mpeg4' } } },
}));

test('stopping rejects if Android could not finish the file', async () => {
  const recorder = loadAudio()!.createRecorder();
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 1000, url: 'file:///take.m4a' });
  await expect(recorder.stop()).resolves.toBeUndefined();
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 1000 });
  await expect(recorder.stop()).rejects.toThrow();
  // The address stays known after the failed stop.
  expect(recorder.uri()).toBe('file:///take.m4a');
});

test('a recorder that has failed, as on a full phone, no longer counts as recording', () => {
  const recorder = loadAudio()!.createRecorder();
  expect(recorder.status().recording).toBe(true);
  // The last listener added belongs to the recorder created in this test; index 1 is the callback
  // after the event name.
  mockRecorder.addListener.mock.lastCall![1]({ isFinished: true, hasError: true });
  expect(recorder.status().recording).toBe(false);
});
