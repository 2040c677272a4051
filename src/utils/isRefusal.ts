/**
 * True if the service refused the request and did nothing. After any other failure a write may have been done: perhaps
 * only its answer got lost.
 */
export function isRefusal(failure: unknown): boolean {
  const { status, error_code } = (failure ?? {}) as { status?: unknown; error_code?: unknown };
  const code = status ?? error_code;
  // 408 (timed out) and 429 (too busy) say nothing about the request itself.
  return typeof code === 'number' && code >= 400 && code < 500 && code !== 408 && code !== 429;
}
