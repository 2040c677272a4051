import { memoryStore } from './memoryStore';

/** Replaces expo-sqlite's store, which outlives the app, with a store in memory. */
globalThis.localStorage = memoryStore() as unknown as Storage;
