import type { ImperativeRouter } from 'expo-router';

const DOUBLE_TAP_MS = 600;

/**
 * Replaces `router.push` for the whole app: it ignores the second of two hurried taps if it would open the same screen
 * again. The phone delivers that tap only after the new screen has been built, so the time counts from then.
 */
export function openOnce(router: Pick<ImperativeRouter, 'push'>): void {
  const push = router.push;
  let last = { address: '', builtAt: 0 };
  router.push = (href, options) => {
    const address = JSON.stringify(href);
    if (address === last.address && Date.now() - last.builtAt < DOUBLE_TAP_MS) return;
    const opened = { address, builtAt: Infinity };
    last = opened;
    setTimeout(() => (opened.builtAt = Date.now()), 0);
    push(href, options);
  };
}
