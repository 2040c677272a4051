import { useLayoutEffect } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GRACE, isTouchBefore } from './steadyTaps';

/** A finger that taps twice doesn't fall on quite the same point. */
const SAME_PLACE = 48;

let last = { touch: {} as object, pageX: Infinity, pageY: Infinity, isHurried: false };
let changes: { until: number; reach: number }[] = [];
let goneAt = -Infinity;

/**
 * Another layer is in front: a screen, a window, or what lay beneath one. Touches so near to the last one are still meant
 * for what was there before.
 */
export function noteNewLayer(reach = SAME_PLACE, grace = GRACE): void {
  const change = { until: Infinity, reach };
  changes = [...changes.filter(({ until }) => until > performance.now()), change];
  // A busy page draws it late.
  requestAnimationFrame(() => (change.until = performance.now() + grace));
}

/**
 * For what appears where the person has just tapped, such as the next step or a question: for `grace` milliseconds it
 * takes no second tap there. `face` names what stands there; the time begins when it changes.
 */
export function useNewFace(face: unknown, grace = GRACE): void {
  useLayoutEffect(() => noteNewLayer(SAME_PLACE, grace), [face, grace]);
}

/** For a sheet that is mounted only while it is open: a second tap on its closing button reaches nothing beneath. */
export function useGuardBeneath(): void {
  useLayoutEffect(() => () => noteNewLayer(), []);
}

/**
 * Call it when a tap closes what lay over a screen, or moves the screen's rows: until they stand still, no second tap
 * counts anywhere on the screen.
 */
export const ignoreSecondTap = (): void => void (goneAt = performance.now());

/** Whether this is the second of two hurried taps, of which the first has changed what is in front. */
export function isHurriedTap(event: GestureResponderEvent): boolean {
  const touch = event.nativeEvent;
  const { pageX, pageY } = touch;
  // On a phone the screen beneath is asked about a window's touches, too.
  if (touch !== last.touch) {
    const distance = Math.hypot(pageX - last.pageX, pageY - last.pageY);
    const near = changes.filter(({ reach }) => distance < reach).map(({ until }) => until);
    last = { touch, pageX, pageY, isHurried: isTouchBefore(Math.max(goneAt + GRACE, ...near), event) };
  }
  return last.isHurried;
}
