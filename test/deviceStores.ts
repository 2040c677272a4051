// The device's plain and encrypted store, in memory.
const mockMemory = () => {
  const items = new Map<string, string>();
  return {
    getItem: (key: string) => items.get(key) ?? null,
    setItem: (key: string, value: string) => void items.set(key, value),
    removeItem: (key: string) => void items.delete(key),
    clear: () => items.clear(),
  };
};

jest.mock('expo-sqlite/localStorage/install', () => {
  globalThis.localStorage = mockMemory() as unknown as Storage;
});

jest.mock('expo-secure-store', () => {
  const { getItem, setItem, removeItem } = mockMemory();
  return {
    getItemAsync: async (key: string) => getItem(key),
    setItemAsync: async (key: string, value: string) => setItem(key, value),
    deleteItemAsync: async (key: string) => removeItem(key),
  };
});
