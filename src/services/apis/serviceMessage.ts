import { isRefused } from './fnbEnvelope';

/** Returns what the service itself says about a failure, or else `otherwise`, but never the client's own text. */
export function serviceMessage(failure: unknown, otherwise: string): string {
  const { response, ...body } = (failure ?? {}) as { response?: { data?: unknown } };
  // If the refusal came with a success status, the failure is the answer's body itself.
  const { message } = ((isRefused(body) ? body : response?.data) ?? {}) as { message?: unknown };
  return typeof message === 'string' && message.trim() ? message : otherwise;
}
