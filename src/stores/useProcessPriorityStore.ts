/*
 * Keeps the starred ids as a persisted list of texts. Ids are converted on every way in and in
 * lookups, so 5 and '5' are the same star.
 */
import { persistedState } from '@/services/storage';
import { withToggled } from '@/utils/withToggled';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

type Id = number | string;

/** The kitchen lines starred as urgent; a star stays until it is taken away. */
type ProcessPriorityState = {
  priorityIds: readonly string[];
  togglePriority: (id: Id) => void;
  isPriority: (id: Id) => boolean;
};

export const useProcessPriorityStore = create<ProcessPriorityState>()(
  persist(
    (set, get) => ({
      priorityIds: [],
      togglePriority: (id) => set(({ priorityIds }) => ({ priorityIds: withToggled(priorityIds, String(id)) })),
      isPriority: (id) => get().priorityIds.includes(String(id)),
    }),
    {
      name: 'process-priority-storage',
      storage: persistedState,
      partialize: ({ priorityIds }) => ({ priorityIds }),
      // With nothing stored the list is empty. Stored numbers become texts, [5] giving ['5'],
      // because `includes` compares strictly.
      merge: (stored, state) => {
        const { priorityIds = [] } = (stored ?? {}) as Partial<ProcessPriorityState>;
        return { ...state, priorityIds: priorityIds.map(String) };
      },
    },
  ),
);
