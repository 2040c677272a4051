/** For lists that no HTTP client has read: those have lost their nulls. */
export const withoutNulls = <T>(list: readonly (T | null | undefined)[]): T[] =>
  list.filter((record): record is T => record != null);
