import { create } from 'zustand';
import { goneWithSession } from './sessionData';

export type LoadingState = {
  isLoading: boolean;
  /** The text of the latest hold that has one. */
  text?: string;
  _loadingCount: number;
  /** The open holds of the current session. Each covers only the screen that has opened it. */
  holds: readonly { isInFront: () => boolean }[];
  /** Opens a hold on the blocking overlay, or closes one; the overlay stays until the last is closed. */
  setLoading: (isLoading: boolean, text?: string) => void;
};

export const useLoadingStore = create<LoadingState>()((set) => ({
  isLoading: false,
  text: undefined,
  _loadingCount: 0,
  holds: [],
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

let isRaiserInFront = () => true;

/** Overlays that `work` opens before its first `await` belong to the given screen, even if the person has left it. */
export function raisedBy<T>(isInFront: () => boolean, work: () => T): T {
  const before = isRaiserInFront;
  isRaiserInFront = isInFront;
  try {
    return work();
  } finally {
    isRaiserInFront = before;
  }
}

/** Opens a hold on the blocking overlay. The returned function closes this hold and no other. */
export function holdOverlay(text?: string, isInFront = isRaiserInFront): () => void {
  const hold = { isInFront };
  useLoadingStore.setState(({ holds }) => ({ holds: [...holds, hold] }));
  useLoadingStore.getState().setLoading(true, text);
  return () => {
    const { holds, setLoading } = useLoadingStore.getState();
    // A late answer to the last session's request must not close a newer hold.
    if (!holds.includes(hold)) return;
    setLoading(false);
    useLoadingStore.setState({ holds: holds.filter((each) => each !== hold) });
  };
}

goneWithSession(() => useLoadingStore.setState({ holds: [], isLoading: false, text: undefined, _loadingCount: 0 }));
