/*
 * Tests the host together with `downscaleProof`, on fake time and with a mocked capture. No image
 * really loads here, so the tests fire the load events themselves and move the clock past the
 * waiting times.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { captureView } from '@/platform/capture';
import { downscaleProof } from './downscaleProof';
import { ProofDownscaleHost } from './ProofDownscaleHost';

jest.mock('@/platform/capture', () => ({ captureView: jest.fn() }));
/**
 * The async form also lets promises settle, so a call with 0 milliseconds is enough to bring on
 * the next job.
 */
const pass = (milliseconds = 0) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
/**
 * The host renders an image only while it has a job, so null means that it is idle.
 */
const drawn = () => screen.UNSAFE_queryByType(Image);

beforeEach(() => {
  jest.useFakeTimers();
  // This measured size counts, not the one passed in: the 1 × 1 photos below are scaled because
  // they measure 4000 × 3000.
  jest.spyOn(Image, 'getSize').mockImplementation((_, tell) => tell?.(4000, 3000) as never);
  jest.mocked(captureView).mockReset().mockResolvedValue('file:///small.jpg');
});
afterEach(() => jest.useRealTimers());

test('photos are scaled one after another, and one that never loads stays as it is', async () => {
  render(<ProofDownscaleHost />);
  const results: string[] = [];
  void downscaleProof('stuck', 1, 1).then((uri) => results.push(uri));
  void downscaleProof('fine', 1, 1).then((uri) => results.push(uri));
  // One millisecond before the host gives up on 'stuck', 'fine' must still be waiting.
  await pass(3999);
  expect([drawn()?.props.source.uri, results]).toEqual(['stuck', []]);
  await pass(1);
  await pass();
  expect([drawn()?.props.source.uri, results]).toEqual(['fine', ['stuck']]);
  fireEvent(drawn()!, 'load');
  // The repeated load event must not lead to a second capture.
  fireEvent(drawn()!, 'load');
  await pass(80);
  expect(results).toEqual(['stuck', 'file:///small.jpg']);
  expect(captureView).toHaveBeenCalledTimes(1);
  expect(drawn()).toBeNull();
});

test('a photo stays as it is if scaling fails, if it is small, or if no host is on screen', async () => {
  expect(await downscaleProof('no host', 4000, 3000)).toBe('no host');
  render(<ProofDownscaleHost />);
  jest.mocked(captureView).mockRejectedValue(new Error('memory'));
  const failed = downscaleProof('failed', 4000, 3000);
  await pass();
  fireEvent(drawn()!, 'load');
  await pass(80);
  expect(await failed).toBe('failed');
  // With no measured size, the one passed in decides. Its longer side of 1600 is exactly the
  // limit, so the photo stays as it is.
  jest.spyOn(Image, 'getSize').mockImplementation((_uri, _tell, fail) => fail?.(new Error('unreadable')) as never);
  expect(await downscaleProof('small', 1600, 1200)).toBe('small');
});
