import { router } from 'expo-router';

const DOUBLE_TAP_MS = 400;
let left = { at: -Infinity, screens: 0 };
let screens = 0;

/** The root of the app calls this whenever another screen has come to the front. */
export const noteNewFront = (): void => void screens++;

/**
 * For back arrows. Ignores the second of two hurried taps, which hits the arrow of the screen below or of the one that
 * is still closing. If another screen has been opened since the first tap, the second one counts.
 */
export function goBack(): void {
  const now = performance.now();
  // The first change of screen since then is the return itself.
  const hasOpenedAnother = screens - left.screens > 1;
  if (now - left.at < DOUBLE_TAP_MS && !hasOpenedAnother) return;
  left = { at: now, screens };
  router.back();
}
