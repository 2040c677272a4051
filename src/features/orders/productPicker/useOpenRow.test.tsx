/*
 * Drives the hook with fake timers to check when a closing row makes the list ignore taps.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';
import { useOpenRow } from './useOpenRow';

test('taps are ignored if the list scrolls because a row near its end has closed', async () => {
  jest.useFakeTimers();
  const { result } = await renderHook(useOpenRow);
  const isIgnored = () =>
    result.current.isWhileScrolling({ nativeEvent: { timestamp: performance.now() } } as GestureResponderEvent);
  await act(() => result.current.toggleRow(3));
  await act(() => jest.advanceTimersByTime(2000));
  await act(() => result.current.toggleRow(3));
  expect(isIgnored()).toBe(false);
  // Closing alone blocks nothing. The scroll event starts the block, which ends 350 ms after the
  // row closed.
  result.current.onScroll();
  expect(isIgnored()).toBe(true);
  jest.advanceTimersByTime(350);
  expect(isIgnored()).toBe(false);
});
