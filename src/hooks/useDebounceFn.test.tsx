/*
 * Drives the throttle on fake timers and counts the calls of `fn`, first with late calls unwanted,
 * then wanted.
 */
import { renderHook } from '@testing-library/react-native';
import { useDebounceFn } from './useDebounceFn';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a call during the waiting time is dropped, or made at its end if it is still wanted', () => {
  const fn = jest.fn();
  const isStillWanted = jest.fn(() => false);
  const { result } = renderHook(() => useDebounceFn(fn, 2000, isStillWanted));
  // Returns the total since the test began, not the calls made during this advance.
  const times = (advance: number) => {
    jest.advanceTimersByTime(advance);
    return fn.mock.calls.length;
  };

  result.current();
  result.current();
  expect(times(0)).toBe(1);
  expect(times(2000)).toBe(1);

  isStillWanted.mockReturnValue(true);
  result.current();
  expect(times(0)).toBe(2);
  // Nothing was dropped during this wait, so there is no late call to make, although
  // `isStillWanted` now returns true.
  expect(times(2000)).toBe(2);
  result.current();
  result.current();
  expect(times(1999)).toBe(3);
  expect(times(1)).toBe(4);
  // The late call has started a waiting time of its own.
  result.current();
  expect(times(0)).toBe(4);
});
