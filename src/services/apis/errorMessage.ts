/** Returns the message of a failure, from the service or the client, or else `otherwise`. */
export function errorMessage(error: unknown, otherwise: string): string {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === 'string' && message.trim() ? message : otherwise;
}
