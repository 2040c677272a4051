import type { ImperativeRouter } from 'expo-router';

const DOUBLE_TAP_MS = 600;

/**
 * Of two hurried taps the second must not open the same screen again. The phone finds out what it touched at once, but
 * tells the app only when the new screen has been built: the time counts from then.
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
