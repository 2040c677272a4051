import { useState } from 'react';
import { createStore, useStore } from 'zustand';

/** Ids with what is known of each, in the order of their choice: an object would sort ids that are numbers. */
export type Selected<T> = ReadonlyMap<string, T>;

export type Selection<T> = ReturnType<typeof newSelection<T>>;

function newSelection<T>() {
  const store = createStore<Selected<T>>()(() => new Map());
  const set = (entries: Iterable<readonly [string, T]>) => store.setState(new Map(entries), true);
  return {
    store,
    /** As it stands now; later changes leave this map alone, so a send can name its records when they have gone. */
    now: store.getState,
    toggle: (id: string, item: T) => {
      const selected = new Map(store.getState());
      if (!selected.delete(id)) selected.set(id, item);
      set(selected);
    },
    /** Chooses these in place of all others. */
    replace: set,
    /** Drops the ids that `stays` refuses. */
    keep: (stays: (id: string) => boolean) => set([...store.getState()].filter(([id]) => stays(id))),
    clear: () => set([]),
  };
}

/** What is chosen for one action on many records. It redraws nothing by itself: read it with the two hooks below. */
export const useSelection = <T>(): Selection<T> => useState(newSelection<T>)[0];

/** For the screen's head and foot: redraws at every change. */
export const useSelected = <T>({ store }: Selection<T>): Selected<T> => useStore(store);

/** For a row: a tick redraws that row alone. */
export const useIsSelected = <T>({ store }: Selection<T>, id: string): boolean =>
  useStore(store, (selected) => selected.has(id));
