import { STORAGE_KEYS } from '@/services/storage';
import { create } from 'zustand';
import { persistedList } from './persistedState';
import { storedMap } from './storedMap';

type Id = number | string;

/** The kitchen lines finished on this device that the server hasn't confirmed yet. */
type LocalDoneItemsState = {
  pendingIds: readonly Id[];
  addPending: (ids: readonly Id[]) => void;
  /** Forgets what the server has confirmed. */
  removeSynced: (ids: readonly Id[]) => void;
  getPending: () => Id[];
};

/** Each id once; digits alone are a number. */
const unique = (ids: readonly unknown[]): Id[] =>
  [...new Set(ids.map(String))].map((id) => (/^\d+$/.test(id) ? Number(id) : id));

const { encode, decode } = persistedList('pendingIds');

export const useLocalDoneItemsStore = create<LocalDoneItemsState>()((set, get) => {
  const stored = storedMap<readonly Id[]>({
    key: STORAGE_KEYS.LOCAL_DONE_ORDER_DETAIL_IDS,
    get: () => get().pendingIds,
    set: (pendingIds) => set({ pendingIds }),
    encode,
    decode: (text) => unique(decode(text)),
  });
  return {
    pendingIds: [],
    addPending: (ids) => void stored.update((pending) => unique([...pending, ...ids])),
    removeSynced: (ids) => {
      const synced = new Set(ids.map(String));
      void stored.update((pending) => pending.filter((id) => !synced.has(String(id))));
    },
    getPending: () => [...get().pendingIds],
  };
});
