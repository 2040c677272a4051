import { create } from 'zustand';
import { storedMap } from './storedMap';
import { goneWithPerson } from './sessionData';

type StoreId = string;
type ByUser = Readonly<Record<string, StoreId>>;

/** The store (work location) whose tasks the user works on. */
type VaskStoreSelectionState = {
  /** Chosen during this sign-in. */
  selectedId?: StoreId;
  /** The last one of each user; outlives sign-outs. */
  lastByUser: ByUser;
  setSelectedId: (id?: StoreId) => void;
  rememberForUser: (userId: string | number, storeId: StoreId) => void;
};

const readIds = (stored: unknown): ByUser =>
  stored && typeof stored === 'object' && !Array.isArray(stored) ? (stored as ByUser) : {};

export const useVaskStoreSelection = create<VaskStoreSelectionState>()((set, get) => {
  const stored = storedMap<ByUser>({
    key: 'vask_store_by_user',
    get: () => get().lastByUser,
    set: (lastByUser) => set({ lastByUser }),
    decode: readIds,
  });
  return {
    selectedId: undefined,
    lastByUser: {},
    setSelectedId: (selectedId) => set({ selectedId }),
    rememberForUser: (userId, storeId) => {
      if (get().lastByUser[userId] === storeId) return;
      void stored.update((lastByUser) => ({ ...lastByUser, [userId]: storeId }));
    },
  };
});

goneWithPerson(() => useVaskStoreSelection.getState().setSelectedId(undefined));
