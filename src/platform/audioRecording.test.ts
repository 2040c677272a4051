import { loadAudio } from './audioRecording';

const mockRecorder = { stop: jest.fn(), uri: 'file:///take.m4a' };
jest.mock('expo', () => ({ requireOptionalNativeModule: () => ({}) }));
jest.mock('expo-audio', () => ({
  AudioModule: { AudioRecorder: jest.fn(() => mockRecorder) },
  RecordingPresets: { HIGH_QUALITY: { extension: '.m4a', android: { outputFormat: 'mpeg4' } } },
}));

test('a take that Android could not finish is no success', async () => {
  const recorder = loadAudio()!.createRecorder();
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 1000, url: 'file:///take.m4a' });
  await expect(recorder.stop()).resolves.toBeUndefined();
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 1000 });
  await expect(recorder.stop()).rejects.toThrow();
  expect(recorder.uri()).toBe('file:///take.m4a');
});
