// Replaces the device's plain and encrypted stores with stores in memory.
jest.mock('expo-sqlite/localStorage/install', () => jest.requireActual('./localStorage'));

jest.mock('expo-secure-store', () => {
  const { memoryStore } = jest.requireActual<typeof import('./memoryStore')>('./memoryStore');
  const { getItem, setItem, removeItem } = memoryStore();
  return {
    getItem,
    setItem,
    getItemAsync: async (key: string) => getItem(key),
    setItemAsync: async (key: string, value: string) => setItem(key, value),
    deleteItemAsync: async (key: string) => removeItem(key),
  };
});
