/*
 * Steps a fake clock by one second per render and reads which render's time the hook still
 * returns, so each expected number names the render at which that time was taken.
 */
import { renderHook } from '@testing-library/react-native';
import type { HandoverView } from './handoverRules';
import { useCodeTime } from './useCodeTime';

const view = (kind: 'pending' | 'created', code = 'BG1'): HandoverView => ({
  kind,
  request: { code, cash: 1, nonCash: 0 },
  buttons: [],
});

afterEach(() => jest.useRealTimers());

test('the code’s time changes only for another pending session, and never for a request of this visit', () => {
  jest.useFakeTimers({ now: 1000 });
  const { result, rerender } = renderHook((now: HandoverView) => useCodeTime(now, false), {
    initialProps: view('pending'),
  });
  const draw = (now: HandoverView) => {
    jest.advanceTimersByTime(1000);
    rerender(now);
    return result.current;
  };
  expect(result.current).toBe(1000);
  expect(draw(view('pending'))).toBe(1000);
  // Third second: the first view of kind `created` stores a time of its own beside that of
  // `pending`.
  expect(draw(view('created'))).toBe(3000);
  expect(draw({ kind: 'collecting', buttons: [] })).not.toBe(1000);
  expect(draw(view('pending'))).toBe(1000);
  expect(draw(view('pending', 'BG2'))).toBe(6000);
  // Still 3000 at 7000, as a `created` view is stored without its code.
  expect(draw(view('created', 'BG3'))).toBe(3000);
});
