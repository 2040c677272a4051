/** The services put a null where a record has gone, and no screen knows what to do with it. */
export const withoutNulls = <T>(list: readonly (T | null | undefined)[]): T[] =>
  list.filter((record): record is T => record != null);
