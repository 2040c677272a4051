import { create } from 'zustand';
import { persistedList } from './persistedState';
import { storedMap } from './storedMap';

type Id = number | string;

/** The kitchen lines starred as urgent; a star stays until it is taken away. */
type ProcessPriorityState = {
  priorityIds: readonly string[];
  togglePriority: (id: Id) => void;
  isPriority: (id: Id) => boolean;
};

const { encode, decode } = persistedList('priorityIds');

export const useProcessPriorityStore = create<ProcessPriorityState>()((set, get) => {
  const stored = storedMap<readonly string[]>({
    key: 'process-priority-storage',
    get: () => get().priorityIds,
    set: (priorityIds) => set({ priorityIds }),
    encode,
    decode: (text) => decode(text).map(String),
  });
  return {
    priorityIds: [],
    togglePriority: (id) => {
      const isStarred = get().isPriority(id);
      void stored.update((ids) => {
        const others = ids.filter((starred) => starred !== String(id));
        return isStarred ? others : [...others, String(id)];
      });
    },
    isPriority: (id) => get().priorityIds.includes(String(id)),
  };
});
