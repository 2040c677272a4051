/** A time as a route parameter: milliseconds since 1970 as decimal text. Anything else counts as none. */
export const readTimeParam = (text?: string): Date | undefined =>
  text && /^-?\d{1,15}$/.test(text) ? new Date(Number(text)) : undefined;
