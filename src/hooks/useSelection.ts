import { useState } from 'react';
import { createStore, useStore } from 'zustand';

/** The selected ids with their records, in the order of selection. A map, since an object would sort numeric ids. */
export type Selected<T> = ReadonlyMap<string, T>;

export type Selection<T> = ReturnType<typeof newSelection<T>>;

function newSelection<T>() {
  const store = createStore<Selected<T>>()(() => new Map());
  const set = (entries: Iterable<readonly [string, T]>) => store.setState(new Map(entries), true);
  return {
    store,
    /** The current selection. Later changes leave this map alone: a request in progress can still use it. */
    now: store.getState,
    toggle: (id: string, item: T) => {
      const selected = new Map(store.getState());
      if (!selected.delete(id)) selected.set(id, item);
      set(selected);
    },
    /** Selects these instead of all others. */
    replace: set,
    /** Unselects the ids for which `stays` returns false. */
    keep: (stays: (id: string) => boolean) => set([...store.getState()].filter(([id]) => stays(id))),
    clear: () => set([]),
  };
}

/** The records selected for one bulk action. Rerenders nothing by itself: read it with the two hooks below. */
export const useSelection = <T>(): Selection<T> => useState(newSelection<T>)[0];

/** For the screen's head and foot: rerenders at every change. */
export const useSelected = <T>({ store }: Selection<T>): Selected<T> => useStore(store);

/** For a row: a tick rerenders only that row. */
export const useIsSelected = <T>({ store }: Selection<T>, id: string): boolean =>
  useStore(store, (selected) => selected.has(id));
