/*
 * Checks on fake timers that a text comes through only after resting for 300 ms.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useDebounce } from './useDebounce';

test('only the last of several quick changes comes through', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ text }: { text: string }) => useDebounce(text, 300), {
    initialProps: { text: '' },
  });
  for (const text of ['p', 'ph', 'pho']) {
    rerender({ text });
    // One millisecond short: without a fresh wait for each text, 'p' would appear in the second
    // round.
    act(() => jest.advanceTimersByTime(299));
    expect(result.current).toBe('');
  }
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe('pho');
  jest.useRealTimers();
});
