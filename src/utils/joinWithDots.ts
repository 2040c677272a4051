/** The texts that there are, in one line. */
export const joinWithDots = (...texts: readonly (string | false | null | undefined)[]): string =>
  texts.filter(Boolean).join(' · ');
