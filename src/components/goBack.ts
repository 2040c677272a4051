import { router } from 'expo-router';

const DOUBLE_TAP_MS = 400;
let leftAt = -Infinity;

/** For back arrows: the second of two hurried taps meets the arrow of the screen below, and must not leave that too. */
export function goBack(): void {
  const now = performance.now();
  if (now - leftAt < DOUBLE_TAP_MS) return;
  leftAt = now;
  router.back();
}
