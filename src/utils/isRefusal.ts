/**
 * The service refused and did nothing. Any other failure of a write leaves open what the service did: its answer may
 * have been lost on the way.
 */
export function isRefusal(failure: unknown): boolean {
  const { status, error_code } = (failure ?? {}) as { status?: unknown; error_code?: unknown };
  const code = status ?? error_code;
  // One that is too busy, or timed out, says nothing about the request itself.
  return typeof code === 'number' && code >= 400 && code < 500 && code !== 408 && code !== 429;
}
