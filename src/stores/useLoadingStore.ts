import { create } from 'zustand';
import { goneWithSession } from './sessionData';

export type LoadingState = {
  isLoading: boolean;
  /** Of the latest hold that gave one. */
  text?: string;
  _loadingCount: number;
  /** Opens a hold on the blocking overlay, or closes one; the overlay stays until the last is closed. */
  setLoading: (isLoading: boolean, text?: string) => void;
};

export const useLoadingStore = create<LoadingState>()((set) => ({
  isLoading: false,
  text: undefined,
  _loadingCount: 0,
  setLoading: (isLoading, text) =>
    set((state) => {
      const count = isLoading ? state._loadingCount + 1 : Math.max(0, state._loadingCount - 1);
      return {
        _loadingCount: count,
        isLoading: count > 0,
        text: count === 0 ? undefined : (isLoading && text) || state.text,
      };
    }),
}));

/** Of the present session: a late answer to the last one's request must not release a newer hold. */
let holds = new Set<symbol>();

/** Opens a hold on the blocking overlay; the answered function closes this one, and never another. */
export function holdOverlay(text?: string): () => void {
  const hold = Symbol();
  holds.add(hold);
  useLoadingStore.getState().setLoading(true, text);
  return () => {
    if (holds.delete(hold)) useLoadingStore.getState().setLoading(false);
  };
}

goneWithSession(() => {
  holds = new Set();
  useLoadingStore.setState({ isLoading: false, text: undefined, _loadingCount: 0 });
});
