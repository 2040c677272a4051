/** What the service or its client says of a failure, else this text. */
export function errorMessage(error: unknown, otherwise: string): string {
  const message = (error as { message?: unknown } | null | undefined)?.message;
  return typeof message === 'string' && message.trim() ? message : otherwise;
}
