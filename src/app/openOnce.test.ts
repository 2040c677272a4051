/*
 * Checks with fake timers which repeated pushes openOnce passes on to the real push.
 */
import { openOnce } from './openOnce';

test('two hurried taps open a screen only once, however long it takes to build', () => {
  jest.useFakeTimers();
  const push = jest.fn();
  const router = { push };
  openOnce(router);
  const detail = (id: string) => router.push({ pathname: '/order-detail/[id]', params: { id } });

  detail('1');
  // This moves the clock without firing timers: builtAt is still Infinity, so the next tap is
  // ignored.
  jest.setSystemTime(Date.now() + 2000);
  detail('1');
  jest.advanceTimersByTime(500);
  detail('1');
  expect(push).toHaveBeenCalledTimes(1);
  detail('2');
  detail('1');
  expect(push).toHaveBeenCalledTimes(3);
  jest.advanceTimersByTime(700);
  detail('1');
  expect(push).toHaveBeenCalledTimes(4);
});
