/** Empty texts are left out. */
export const joinWithDots = (...texts: readonly (string | false | null | undefined)[]): string =>
  texts.filter(Boolean).join(' · ');
