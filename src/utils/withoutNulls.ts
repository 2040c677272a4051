/** Only for lists that came through no HTTP client: the clients already remove nulls. */
export const withoutNulls = <T>(list: readonly (T | null | undefined)[]): T[] =>
  list.filter((record): record is T => record != null);
