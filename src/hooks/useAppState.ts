/*
 * Turns React Native's raw app states into foreground and background callbacks, comparing each new
 * state with the last one, kept in a ref.
 */
import { useEffect, useRef } from 'react';
import { AppState, type AppStateStatus } from 'react-native';

type Handlers = {
  onGoForeground?: () => void;
  onGoBackground?: () => void;
  onChange?: (previous: AppStateStatus, next: AppStateStatus) => void;
};

const isAway = (state: AppStateStatus) => state === 'inactive' || state === 'background';

/** Calls these when the app goes to the background or comes back, while the caller is mounted. */
export function useAppState({ onGoForeground, onGoBackground, onChange }: Handlers) {
  const previous = useRef<AppStateStatus>('active');
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (next) => {
      const before = previous.current;
      if (next === before) return;
      previous.current = next;
      onChange?.(before, next);
      // On the way from 'active' through 'inactive' to 'background', `onGoBackground` runs once,
      // at the first step. The second step goes from one away state to another, so only `onChange`
      // hears of it.
      if (isAway(before) && next === 'active') onGoForeground?.();
      else if (before === 'active' && isAway(next)) onGoBackground?.();
    });
    return () => subscription.remove();
  }, [onGoForeground, onGoBackground, onChange]);
}
