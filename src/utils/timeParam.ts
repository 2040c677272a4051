/** Reads a time from a route parameter: milliseconds since 1970. Anything else gives undefined. */
export const readTimeParam = (text?: string): Date | undefined =>
  text && /^-?\d{1,15}$/.test(text) ? new Date(Number(text)) : undefined;
