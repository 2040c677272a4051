/** The texts that there are, in one line. */
export const joinPresent = (...texts: readonly (string | null | undefined)[]): string =>
  texts.filter(Boolean).join(' · ');
