import { serialQueue } from '@/utils/serialQueue';
import { storageAsync, storageSecure, STORAGE_KEYS } from './storage';

const key = STORAGE_KEYS.KEY_SESSION;

// A sign-in's write never overtakes the removal of the sign-out before it.
const inTurn = serialQueue();

/** The access token that survives a restart, in the encrypted store. */
export const storedToken = {
  read: () =>
    inTurn(async () => {
      // Earlier versions kept it in the plain store.
      const old = await storageAsync.get<string>(key);
      if (old === null) return storageSecure.get<string>(key);
      await storageSecure.set(key, old);
      // The encrypted store of some phones refuses writes without reporting an error.
      if ((await storageSecure.get(key)) === old) await storageAsync.remove(key);
      return old;
    }),
  write: (token: string) => inTurn(() => storageSecure.set(key, token)),
  remove: () =>
    inTurn(async () => {
      await storageSecure.remove(key);
      await storageAsync.remove(key);
    }),
};
