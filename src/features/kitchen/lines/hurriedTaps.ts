import type { GestureResponderEvent } from 'react-native';
import { GRACE, isTouchBefore, touchTime } from '@/components/steadyTaps';

/** A finger that taps twice doesn't fall on quite the same point, and a dialog may count from below the clock. */
const SAME_PLACE = 72;

let last = { layer: '', time: -Infinity, pageX: 0, pageY: 0, reach: SAME_PLACE };

/** The second of two hurried taps is meant for what the first has opened or closed, not for what is there now. */
const missesLayer = (layer: string) => (event: GestureResponderEvent) => {
  const { pageX, pageY } = event.nativeEvent;
  const isMisplaced =
    last.layer !== layer &&
    isTouchBefore(last.time + GRACE, event) &&
    Math.hypot(pageX - last.pageX, pageY - last.pageY) < last.reach;
  if (!isMisplaced) last = { layer, time: touchTime(event), pageX, pageY, reach: SAME_PLACE };
  return isMisplaced;
};

export const missesBoard = missesLayer('board');
export const missesDialog = missesLayer('dialog');

/** A tap has taken away what lay over the dishes, or pushed them down: the next one within a moment isn't meant for them. */
export function noteGone(): void {
  last = { layer: 'gone', time: performance.now(), pageX: 0, pageY: 0, reach: Infinity };
}
