/*
 * Checks with made-up touch times and places that a quick second tap on another layer is ignored,
 * while a later or more distant one counts.
 */
import type { GestureResponderEvent } from 'react-native';
import { missesBoard, missesDialog, noteGone } from './hurriedTaps';

const touch = (timestamp: number, pageX = 100) =>
  ({ nativeEvent: { timestamp, pageX, pageY: 100 } }) as GestureResponderEvent;

test('a touch misses the layer that has just come under the finger, and no other', () => {
  const start = performance.now();
  expect(missesBoard(touch(start))).toBe(false);
  expect([missesDialog(touch(start + 200)), missesDialog(touch(start + 300, 300))]).toEqual([true, false]);
  // The dialog touch accepted at 300 ms is now the reference: 310 is only 10 points away from it,
  // so the tap misses after 200 ms but counts after 400 ms.
  expect([missesBoard(touch(start + 500, 310)), missesBoard(touch(start + 700, 310))]).toEqual([true, false]);
  noteGone();
  const end = performance.now();
  expect([missesBoard(touch(end + 200)), missesBoard(touch(end + 400))]).toEqual([true, false]);
});
