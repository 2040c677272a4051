import type { GestureResponderEvent } from 'react-native';
import { GRACE, isTouchBefore, touchTime } from '@/components/steadyTaps';

/** A finger that taps twice doesn't fall on quite the same point, and a dialog may count from below the clock. */
const SAME_PLACE = 72;

let last = { time: -Infinity, pageX: 0, pageY: 0 };

export function noteDialogTouch(event: GestureResponderEvent): void {
  const { pageX, pageY } = event.nativeEvent;
  last = { time: touchTime(event), pageX, pageY };
}

/** The second of two hurried taps on a dialog's button meets the dishes beneath, once the first has closed it. */
export function isMeantForDialog(event: GestureResponderEvent): boolean {
  const { pageX, pageY } = event.nativeEvent;
  return isTouchBefore(last.time + GRACE, event) && Math.hypot(pageX - last.pageX, pageY - last.pageY) < SAME_PLACE;
}
