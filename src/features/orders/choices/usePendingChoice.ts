import { useEffect, useEffectEvent } from 'react';
import { type OrderPendingState, useOrderPendingStore } from '@/stores/useOrderPendingStore';
import { useScreenFocused } from '@/utils/useScreenFocused';

type Choices = { [Kind in keyof OrderPendingState]: NonNullable<OrderPendingState[Kind]> };

/**
 * Takes over what a picker chose for this screen: each choice once, and only while the screen is in front. A screen
 * that several kinds concern calls it in the order in which they build on each other.
 */
export function usePendingChoice<Kind extends keyof Choices>(
  kind: Kind,
  take: (choice: Choices[Kind]) => void,
  /** Until then the choice waits. */
  isReady = true,
): void {
  const isFocused = useScreenFocused();
  const choice = useOrderPendingStore((state) => state[kind]);
  const takeOver = useEffectEvent(take);
  useEffect(() => {
    if (!choice || !isFocused || !isReady) return;
    useOrderPendingStore.setState({ [kind]: null });
    takeOver(choice as Choices[Kind]);
  }, [choice, isFocused, isReady, kind]);
}
