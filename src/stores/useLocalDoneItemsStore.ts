/*
 * Keeps the ids of finished kitchen lines in storage until they are reported as synced. Ids are
 * compared as texts and stored without duplicates, so 12 and '12' count as one line.
 */
import { persistedState, STORAGE_KEYS } from '@/services/storage';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

type Id = number | string;

/** The kitchen lines finished on this device that the server hasn't confirmed yet. */
type LocalDoneItemsState = {
  pendingIds: readonly Id[];
  addPending: (ids: readonly Id[]) => void;
  /** Forgets what the server has confirmed. */
  removeSynced: (ids: readonly Id[]) => void;
  /**
   * Returns a copy, so the caller can change the list without changing the store.
   */
  getPending: () => Id[];
};

/** Removes duplicates; ids of digits only become numbers. */
const unique = (ids: readonly unknown[]): Id[] =>
  [...new Set(ids.map(String))].map((id) => (/^\d+$/.test(id) ? Number(id) : id));

export const useLocalDoneItemsStore = create<LocalDoneItemsState>()(
  persist(
    (set, get) => ({
      pendingIds: [],
      addPending: (ids) => set(({ pendingIds }) => ({ pendingIds: unique([...pendingIds, ...ids]) })),
      removeSynced: (ids) => {
        // Compared as texts, so a confirmed '12' also removes a pending 12.
        const synced = new Set(ids.map(String));
        set(({ pendingIds }) => ({ pendingIds: pendingIds.filter((id) => !synced.has(String(id))) }));
      },
      getPending: () => [...get().pendingIds],
    }),
    {
      name: STORAGE_KEYS.LOCAL_DONE_ORDER_DETAIL_IDS,
      storage: persistedState,
      partialize: ({ pendingIds }) => ({ pendingIds }),
      // Stored ids are normalised again on loading. With nothing stored, the list starts empty.
      merge: (stored, state) => {
        const { pendingIds = [] } = (stored ?? {}) as Partial<LocalDoneItemsState>;
        return { ...state, pendingIds: unique(pendingIds) };
      },
    },
  ),
);
