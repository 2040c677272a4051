/**
 * The stored form of a persisted store with one list: the state-store library's envelope as text, which storage turns
 * into JSON once more.
 */
export const persistedList = (field: string) => ({
  encode: (list: readonly unknown[]): string => JSON.stringify({ state: { [field]: list }, version: 0 }),
  decode: (stored: unknown): unknown[] => {
    try {
      const list: unknown = JSON.parse(stored as string).state[field];
      return Array.isArray(list) ? list : [];
    } catch {
      return [];
    }
  },
});
