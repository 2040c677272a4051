/*
 * Checks the hooks that keep an open screen up to date: refocus callbacks, the ticking clock, the
 * month shown and the refetching of today's figures. Fake timers control the time, and a mocked
 * `AppState` collects its listeners in a set, so that a test can send the app to the background
 * and back with `turnTo`. Moving the system time without running timers stands for a phone that
 * has slept.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { createScreen } from '../../test/screen';
import { useOnRefocus } from './useOnRefocus';
import { useKeepFresh } from './useKeepFresh';
import { useNow } from './useNow';
import { useShownMonth } from './useShownPeriod';

const listeners = new Set<(state: string) => void>();
/**
 * Each state goes to a copy of the listeners, so that one which subscribes or unsubscribes in
 * response does not disturb the loop.
 */
const turnTo = (...states: string[]) =>
  act(() => states.forEach((state) => [...listeners].forEach((listener) => listener(state))));
beforeEach(() => {
  // The clock starts 40 seconds into a minute, which puts the next full minute 20 seconds away.
  jest.useFakeTimers({ now: Date.UTC(2027, 0, 1, 0, 0, 40) });
  listeners.clear();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    listeners.add(listener as never);
    return { remove: () => void listeners.delete(listener as never) };
  });
});
afterEach(() => jest.useRealTimers());

test('useOnRefocus calls back at each return to the screen or the app, but not when the screen opens', () => {
  const onFront = jest.fn();
  const { Screen, leave, comeBack } = createScreen(false);
  renderHook(() => useOnRefocus(onFront), { wrapper: Screen });
  // This first arrival is the opening of the screen, so it must not count as a return.
  comeBack();
  expect(onFront).not.toHaveBeenCalled();
  turnTo('background', 'active');
  expect(onFront).toHaveBeenCalledTimes(1);
  leave();
  // The app returns while the person is away from this screen, so the count stays at 1 until
  // `comeBack`.
  turnTo('background', 'active');
  expect(onFront).toHaveBeenCalledTimes(1);
  comeBack();
  expect(onFront).toHaveBeenCalledTimes(2);
});

test('useNow changes at each full minute, and when the person returns after the phone has slept', () => {
  const { result } = renderHook(() => useNow());
  const first = result.current;
  // One millisecond short of the full minute, the value must not have moved.
  act(() => jest.advanceTimersByTime(19_999));
  expect(result.current).toBe(first);
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe(first + 20_000);
  // `setSystemTime` shifts the clock by an hour but fires no timers, so only the return to the app
  // can bring the new time.
  jest.setSystemTime(first + 3_600_000);
  turnTo('background', 'active');
  expect(result.current).toBe(first + 3_600_000);
});

test('a clock that was stopped shows the current time as soon as it runs again', () => {
  const start = Date.now();
  const { result, rerender } = renderHook((isRunning: boolean) => useNow(60_000, isRunning), { initialProps: false });
  // Ten minutes pass while the clock is stopped, and the value stays at its start.
  act(() => jest.advanceTimersByTime(600_000));
  expect(result.current).toBe(start);
  rerender(true);
  expect(result.current).toBe(start + 600_000);
});

test('a screen left open over New Year shows the new month, unless the person has chosen another', () => {
  // 17:00 UTC on 31 December is midnight on 1 January at UTC+7, the time zone in which the months
  // are expected here.
  const newYear = Date.UTC(2026, 11, 31, 17);
  jest.setSystemTime(newYear - 30_000);
  const [following, chosen] = [renderHook(() => useShownMonth()), renderHook(() => useShownMonth())];
  const monthOf = ({ result }: typeof following) => result.current[0].from;
  const show = ({ result }: typeof following, from: string) => act(() => result.current[1]({ from, to: '' }));
  show(chosen, '2026-11-01');
  expect([following, chosen].map(monthOf)).toEqual(['2026-12-01', '2026-11-01']);
  // Once the current month is chosen again, the screen follows the calendar again.
  show(following, '2026-10-01');
  // December is still the current month at this point, so choosing it ends the stay on October.
  show(following, '2026-12-01');
  // The clock was set 30 seconds before midnight, so this step lands exactly on the new year.
  act(() => jest.advanceTimersByTime(30_000));
  expect([following, chosen].map(monthOf)).toEqual(['2027-01-01', '2026-11-01']);
  // The phone has slept past the end of the month.
  jest.setSystemTime(Date.UTC(2027, 1, 1));
  // No timer has run since the jump to February, so the return to the app must trigger the update.
  // The month chosen by hand stays.
  turnTo('background', 'active');
  expect([following, chosen].map(monthOf)).toEqual(['2027-02-01', '2026-11-01']);
});

test('today’s figures are fetched again after five minutes; a failed attempt waits as long', () => {
  const refetch = jest.fn();
  const at = Date.now();
  const query = { dataUpdatedAt: at, errorUpdatedAt: 0, fetchStatus: 'idle', refetch };
  const { rerender } = renderHook((props: typeof query) => useKeepFresh(props, true), { initialProps: query });
  // The data is 290 seconds old here, ten short of the five minutes.
  act(() => jest.advanceTimersByTime(290_000));
  expect(refetch).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(10_000));
  expect(refetch).toHaveBeenCalledTimes(1);
  // A failed attempt moves only `errorUpdatedAt`, while the data keeps its old time. The next five
  // minutes must count from the failure, or the hook would try again at once.
  rerender({ ...query, errorUpdatedAt: Date.now() });
  act(() => jest.advanceTimersByTime(290_000));
  expect(refetch).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(10_000));
  expect(refetch).toHaveBeenCalledTimes(2);
});
