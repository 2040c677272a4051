import { useLayoutEffect } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GRACE, isTouchBefore } from './steadyTaps';

/** Two taps within this many points count as in the same place: a finger never hits exactly the same point twice. */
const SAME_PLACE = 48;

type Place = { pageX: number; pageY: number };

let last = { touch: {} as object, pageX: Infinity, pageY: Infinity, isHurried: false };
let changes: { until: number; reach: number; from?: Place }[] = [];
let goneAt = -Infinity;

/**
 * Call it when another layer has come to the front: a screen, a window, or what was below one. For a moment, touches
 * within `reach` of the last one are ignored: they are still meant for what was there before. With `from`, they must be
 * as near to that place.
 */
export function noteNewLayer(reach = SAME_PLACE, grace = GRACE, from?: Place): void {
  const change = { until: Infinity, reach, from };
  changes = [...changes.filter(({ until }) => until > performance.now()), change];
  // The time starts when the layer has been drawn, which a busy page does late.
  requestAnimationFrame(() => (change.until = performance.now() + grace));
}

/**
 * For what appears where the person has just tapped, such as the next step or a question: ignores a second tap there
 * for `grace` milliseconds. `face` names what is shown there; the time starts again when it changes. Two quick taps on
 * something else count as two.
 */
export function useTapGuard(face: unknown, grace = GRACE): void {
  useLayoutEffect(() => noteNewLayer(SAME_PLACE, grace, last), [face, grace]);
}

/** For a sheet that is mounted only while it is open: a second tap on its close button must not hit what is below. */
export function useTapGuardOnUnmount(): void {
  useLayoutEffect(() => () => noteNewLayer(), []);
}

/**
 * Call it when a tap closes something that covered the screen, or moves the screen's rows: for a moment, taps are
 * ignored on the whole screen.
 */
export const ignoreSecondTap = (): void => void (goneAt = performance.now());

/** Whether this is the second of two hurried taps, of which the first has changed what is in front. */
export function isHurriedTap(event: GestureResponderEvent): boolean {
  const touch = event.nativeEvent;
  const { pageX, pageY } = touch;
  // On a phone, a touch in a window is checked twice: also by the guard of the screen below.
  if (touch !== last.touch) {
    const distanceTo = (place: Place) => Math.hypot(pageX - place.pageX, pageY - place.pageY);
    const near = changes
      .filter(({ reach, from = last }) => distanceTo(last) < reach && distanceTo(from) < reach)
      .map(({ until }) => until);
    last = { touch, pageX, pageY, isHurried: isTouchBefore(Math.max(goneAt + GRACE, ...near), event) };
  }
  return last.isHurried;
}
