import { persistedField } from '@/services/storage';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';
import { goneWithPerson } from './sessionData';

type StoreId = string;
type ByUser = Readonly<Record<string, StoreId>>;

/** The store (work location) whose tasks the user works on. */
type VaskStoreSelectionState = {
  /** Chosen since this person signed in. */
  selectedId?: StoreId;
  /** The last store of each user; kept after a sign-out. */
  lastByUser: ByUser;
  setSelectedId: (id?: StoreId) => void;
  rememberForUser: (userId: string | number, storeId: StoreId) => void;
};

export const useVaskStoreSelection = create<VaskStoreSelectionState>()(
  persist(
    (set, get) => ({
      selectedId: undefined,
      lastByUser: {},
      setSelectedId: (selectedId) => set({ selectedId }),
      rememberForUser: (userId, storeId) => {
        if (get().lastByUser[userId] === storeId) return;
        set(({ lastByUser }) => ({ lastByUser: { ...lastByUser, [userId]: storeId } }));
      },
    }),
    { name: 'vask_store_by_user', storage: persistedField('lastByUser') },
  ),
);

goneWithPerson(() => useVaskStoreSelection.getState().setSelectedId(undefined));
