/*
 * Checks which taps `createSteadyTaps` rejects after rows have moved. Each test reports rows
 * through `note`, moves Jest's fake clock and then asks `isMisplacedTap`; only the table test also
 * calls `draw`, which starts the grace period.
 */
import type { GestureResponderEvent } from 'react-native';
import { createSteadyTaps } from './steadyTaps';

beforeEach(() => jest.useFakeTimers());

/**
 * The cast is enough because only fields of `nativeEvent` are ever read.
 */
const touch = (nativeEvent: object) => ({ nativeEvent }) as GestureResponderEvent;

test.each<[string, object, boolean]>([
  ['a tap before the rows move is ignored, even if a busy page handles it late', { timeStamp: 950 }, true],
  ['a tap on a phone less than 350 ms after the rows have moved is ignored', { timestamp: 1349 }, true],
  ['a tap 350 ms after the rows have moved counts', { timeStamp: 1350 }, false],
  ['a mouse click just after the rows have moved counts', { timeStamp: 1001, pointerType: 'mouse' }, false],
  ['a mouse click before the rows move is ignored', { timeStamp: 999, pointerType: 'mouse' }, true],
])('%s', (_, event, isMisplaced) => {
  const { note, draw, isMisplacedTap } = createSteadyTaps();
  const start = performance.now();
  // Makes the table's times relative to `start` and leaves `pointerType` as it is. The rows are
  // drawn at 1000, so a touch at 1349 is 349 ms late and ignored, while one at 1350 reaches
  // `GRACE` and counts.
  const at = Object.fromEntries(
    Object.entries(event).map(([key, value]) => [key, typeof value === 'number' ? start + value : value]),
  );
  note('all', ['one', 2, 3]);
  jest.advanceTimersByTime(500);
  note('all', [2, 3]);
  expect(isMisplacedTap(2)).toBe(true);
  // A busy page shows the moved rows only now.
  jest.advanceTimersByTime(500);
  draw();
  jest.advanceTimersByTime(5000);
  // The unmoved rows 2 and 3 must keep their time from `draw` through this further `note`.
  note('all', [2, 3, 4]);
  expect([2, 3, 4].map((name) => isMisplacedTap(name, touch(at)))).toEqual([isMisplaced, isMisplaced, false]);
});

test('a row that moves to an empty place counts as moved; a new row in an empty place does not', () => {
  const { note, isMisplacedTap } = createSteadyTaps();
  const first = ['0 0', 'a'] as const;
  note('all', new Map([first, ['1 0', 'b'], ['1 1', 'c']]));
  note('all', new Map([first, ['0 1', 'c'], ['0 2', 'd']]));
  expect(['a', 'c', 'd'].map((name) => isMisplacedTap(name))).toEqual([false, true, false]);
});

test('after another choice its rows accept taps at once, except taps made before the choice', () => {
  const { note, isMisplacedTap } = createSteadyTaps();
  note('all', ['a', 'b']);
  jest.advanceTimersByTime(1000);
  // The time of the move is set 350 ms back, so a tap now is exactly `GRACE` late and counts.
  note('mine', ['b']);
  expect(isMisplacedTap('b')).toBe(false);
  expect(isMisplacedTap('b', touch({ timeStamp: performance.now() - 1 }))).toBe(true);
});
