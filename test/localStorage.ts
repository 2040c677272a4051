import { memoryStore } from './memoryStore';

/** In place of expo-sqlite's store, which the device keeps. */
globalThis.localStorage = memoryStore() as unknown as Storage;
