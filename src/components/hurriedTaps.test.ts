import type { GestureResponderEvent } from 'react-native';
import { isHurriedTap, ignoreSecondTap, noteNewLayer } from './hurriedTaps';

let now = 1000;
let draw = () => {};
jest.spyOn(performance, 'now').mockImplementation(() => now);
global.requestAnimationFrame = (callback) => {
  draw = () => callback(now);
  return 0;
};

const touch = (timestamp: number, pageX: number) =>
  ({ nativeEvent: { timestamp, pageX, pageY: 100 } }) as GestureResponderEvent;
const isHurried = (time: number, pageX: number) => isHurriedTap(touch(time, pageX));

test('a touch is ignored where something has just appeared under the finger, and nowhere else', () => {
  expect(isHurried(now, 100)).toBe(false);
  noteNewLayer();
  now = 1200; // A slow phone draws the new layer late.
  draw();
  expect([isHurried(1300, 110), isHurried(1400, 300), isHurried(1600, 310)]).toEqual([true, false, false]);
  // A system dialog has closed, and its button may have been anywhere: no touch counts. Then another screen opens.
  now = 2000;
  ignoreSecondTap();
  noteNewLayer();
  expect([isHurried(2200, 900), isHurried(2400, 500)]).toEqual([true, false]);
});

test('a touch that is checked twice, by the guards of a window and of the screen, doesn’t count as two touches', () => {
  now = 3000;
  noteNewLayer();
  const aimed = touch(now, 10);
  expect([isHurriedTap(aimed), isHurriedTap(aimed)]).toEqual([false, false]);
});
