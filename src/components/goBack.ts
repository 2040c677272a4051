import { router } from 'expo-router';

const DOUBLE_TAP_MS = 400;
let left = { at: -Infinity, screens: 0 };
let screens = 0;

/** Told by the root of the app: another screen has come to the front. */
export const noteNewFront = (): void => void screens++;

/**
 * For back arrows: the second of two hurried taps meets the arrow of the screen below, or still the one that is closing,
 * and must not leave that too. Quick hands that have opened another screen since mean what they press.
 */
export function goBack(): void {
  const now = performance.now();
  // The first of the changes is the way back itself.
  const hasOpenedAnother = screens - left.screens > 1;
  if (now - left.at < DOUBLE_TAP_MS && !hasOpenedAnother) return;
  left = { at: now, screens };
  router.back();
}
