import { isRefused } from './fnbEnvelope';

/** What the service itself says of a failure, else this text: never what the client says for it. */
export function serviceMessage(failure: unknown, otherwise: string): string {
  const { response, ...body } = (failure ?? {}) as { response?: { data?: unknown } };
  // A refusal that came with a success status is the answer's body.
  const { message } = ((isRefused(body) ? body : response?.data) ?? {}) as { message?: unknown };
  return typeof message === 'string' && message.trim() ? message : otherwise;
}
