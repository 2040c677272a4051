/*
 * Runs `takeStill` against a fake camera on a fake clock, once with a camera that succeeds late
 * and once with one that never does.
 */
import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { QrCamera, type QrCameraRef } from './QrCamera';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockTake = jest.fn();
let mockStarted = () => {};
jest.mock('expo-camera', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return {
    CameraView: ({ ref, onCameraReady }: { ref: never; onCameraReady: () => void }) => {
      useImperativeHandle(ref, () => ({ takePictureAsync: mockTake }));
      mockStarted = onCameraReady;
      return null;
    },
  };
});

test.each([
  ['waits for a camera that is slow to take its first photo', 1000, 3000, 'file:///selfie.jpg'],
  ['gives up after a few seconds if the camera takes no photo', 0, Infinity, undefined],
])('takeStill %s', async (_, readyAfter, pictureAfter, uri) => {
  jest.useFakeTimers();
  const start = performance.now();
  // The clock is faked before `start` is read, so both times come from it. In the first case,
  // attempts fail from 1000 ms until 3000 ms have passed, well within the limit of 5000.
  mockTake.mockImplementation(async () => {
    if (performance.now() - start < pictureAfter) throw new Error('ERR_CAMERA_NOT_READY');
    return { uri: 'file:///selfie.jpg' };
  });
  const camera = createRef<QrCameraRef>();
  render(<QrCamera ref={camera} />);
  setTimeout(() => mockStarted(), readyAfter);
  const still = camera.current!.takeStill(0.5);
  // The async variant also lets promises settle between timers, which the retry loop needs to go
  // on.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect((await still)?.uri).toBe(uri);
  jest.useRealTimers();
});
