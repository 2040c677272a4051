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
 * What the person pressed makes way for something else at the same place, such as the next step or a question: so many
 * milliseconds long it takes no second tap there. `face` names what stands there.
 */
export function useNewFace(face: unknown, grace = GRACE): void {
  useLayoutEffect(() => noteNewLayer(SAME_PLACE, grace), [face, grace]);
}

/** For a sheet that is mounted as long as it is open: the second of two hurried taps that close it meets nothing beneath. */
export function useGuardBeneath(): void {
  useLayoutEffect(() => () => noteNewLayer(), []);
}

/**
 * A tap has taken away what lay over a screen, or pushes its rows down: the next one isn't meant for
 * any of them, wherever it falls.
 */
export const noteGone = (): void => void (goneAt = performance.now());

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
