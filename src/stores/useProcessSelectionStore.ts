import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

type Id = number | string;

/** The kitchen lines picked for a bulk action, by list. Ids are compared as texts. */
type ProcessSelectionState = {
  /** In the order of picking. */
  listPickMap: Readonly<Record<string, readonly Id[]>>;
  /** The ids picked in any list. */
  listPickIds: Readonly<Record<string, true>>;
  getListPick: (listKey: string) => readonly Id[];
  setListPick: (listKey: string, ids: readonly Id[]) => void;
  clearListPick: (listKey: string) => void;
  isItemPicked: (id: Id) => boolean;
  removeItemFromAll: (id: Id) => void;
  /** Picks a line in the list; one that is picked in any list is unpicked there. */
  toggleItem: (id: Id, listKey: string) => void;
  clearAll: () => void;
};

const NONE: readonly Id[] = [];

const selection = (listPickMap: ProcessSelectionState['listPickMap']) => ({
  listPickMap,
  listPickIds: Object.fromEntries(
    Object.values(listPickMap)
      .flat()
      .map((id) => [id, true as const]),
  ),
});

/** Lists without the id stay the same objects, so that their rows don't rerender. */
const withoutId = (lists: ProcessSelectionState['listPickMap'], id: Id) =>
  Object.fromEntries(
    Object.entries(lists).map(([key, ids]) => {
      const left = ids.filter((picked) => String(picked) !== String(id));
      return [key, left.length === ids.length ? ids : left];
    }),
  );

export const useProcessSelectionStore = create<ProcessSelectionState>()((set, get) => ({
  listPickMap: {},
  listPickIds: {},
  getListPick: (listKey) => get().listPickMap[listKey] ?? NONE,
  setListPick: (listKey, ids) => set(({ listPickMap }) => selection({ ...listPickMap, [listKey]: ids })),
  clearListPick: (listKey) => set(({ listPickMap: { [listKey]: _cleared, ...others } }) => selection(others)),
  isItemPicked: (id) => get().listPickIds[id] === true,
  removeItemFromAll: (id) => {
    // Every line on the board subscribes to the selection: change it only if needed.
    if (get().isItemPicked(id)) set(({ listPickMap }) => selection(withoutId(listPickMap, id)));
  },
  toggleItem: (id, listKey) => {
    const { isItemPicked, removeItemFromAll, getListPick, setListPick } = get();
    // Unpicked in every list: otherwise a line that looks unpicked would still take part in another list's bulk action.
    if (isItemPicked(id)) removeItemFromAll(id);
    else setListPick(listKey, [...getListPick(listKey), id]);
  },
  clearAll: () => set({ listPickMap: {}, listPickIds: {} }),
}));

goneWithPerson(() => useProcessSelectionStore.setState(useProcessSelectionStore.getInitialState()));
