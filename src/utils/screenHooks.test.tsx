/*
 * Runs the screen hooks with a faked clock, a replaced `AppState` listener and a replaced focus
 * effect, so that a test decides when time, the app's state and a screen's focus move. `turnTo`
 * plays state changes to the registered listeners. `mockFocus` is the latest focus effect, which a
 * test calls again to play a return to the screen.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { useComesToFront } from './useComesToFront';
import { useKeepFresh } from './useKeepFresh';
import { useNow } from './useNow';

type Focus = () => void | (() => void);
let mockFocus: Focus;
// Jest hoists this call above the imports and lets its factory use an outer variable only if the
// name begins with "mock"; hence `mockFocus`. React is required inside for the same reason.
jest.mock('expo-router', () => ({
  useFocusEffect: (effect: Focus) => {
    const { useEffect } = jest.requireActual<typeof import('react')>('react');
    mockFocus = effect;
    useEffect(effect, [effect]);
  },
}));

const listeners = new Set<(state: string) => void>();
/**
 * The copy `[...listeners]` lets a listener remove itself or add another during a round without
 * changing who is called in it.
 */
const turnTo = (...states: string[]) =>
  act(() => states.forEach((state) => [...listeners].forEach((listener) => listener(state))));
beforeEach(() => {
  // 40 seconds past a full minute: the next one is 20 seconds away, which the test of the moving
  // time relies on.
  jest.useFakeTimers({ now: Date.UTC(2027, 0, 1, 0, 0, 40) });
  listeners.clear();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as never);
    return { remove: () => void listeners.delete(listener as never) };
  });
});
afterEach(() => jest.useRealTimers());

test('a screen hears of each return, to it or to the app, but not of its first appearance', () => {
  const onFront = jest.fn();
  renderHook(() => useComesToFront(onFront));
  expect(onFront).not.toHaveBeenCalled();
  turnTo('background', 'active');
  expect(onFront).toHaveBeenCalledTimes(1);
  const { unmount } = renderHook(() => useComesToFront(onFront));
  unmount();
  act(() => void mockFocus());
  expect(onFront).toHaveBeenCalledTimes(2);
});

test('the time moves on with the full minute, and after the phone has slept', () => {
  const { result } = renderHook(() => useNow());
  const first = result.current;
  act(() => jest.advanceTimersByTime(19_999));
  expect(result.current).toBe(first);
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe(first + 20_000);
  jest.setSystemTime(first + 3_600_000);
  turnTo('background', 'active');
  expect(result.current).toBe(first + 3_600_000);
});

test('a clock that stood still shows the present time at once when it runs again', () => {
  const start = Date.now();
  const { result, rerender } = renderHook((isRunning: boolean) => useNow(60_000, isRunning), { initialProps: false });
  act(() => jest.advanceTimersByTime(600_000));
  expect(result.current).toBe(start);
  rerender(true);
  expect(result.current).toBe(start + 600_000);
});

test('today’s figures are fetched again after five minutes; a failed attempt waits as long', () => {
  const refetch = jest.fn();
  const at = Date.now();
  const query = { dataUpdatedAt: at, errorUpdatedAt: 0, fetchStatus: 'idle', refetch };
  const { rerender } = renderHook((props: typeof query) => useKeepFresh(props), { initialProps: query });
  act(() => jest.advanceTimersByTime(290_000));
  expect(refetch).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(10_000));
  expect(refetch).toHaveBeenCalledTimes(1);
  // Plays a failed attempt: `dataUpdatedAt` stays old, so only the newer `errorUpdatedAt` can hold
  // back the next fetch.
  rerender({ ...query, errorUpdatedAt: Date.now() });
  act(() => jest.advanceTimersByTime(290_000));
  expect(refetch).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(10_000));
  expect(refetch).toHaveBeenCalledTimes(2);
});
