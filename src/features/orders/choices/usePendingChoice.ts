import { useEffect, useEffectEvent } from 'react';
import { type OrderPendingState, useOrderPendingStore } from '@/stores/useOrderPendingStore';
import { useScreenFocused } from '@/hooks/useScreenFocused';

type Choices = { [Kind in keyof OrderPendingState]: NonNullable<OrderPendingState[Kind]> };

/**
 * Takes over what was chosen in a picker: each choice once, and only while this screen is in front. A screen that needs
 * several kinds calls this hook for each, in the order in which they depend on each other: the restaurant before its
 * tables.
 */
export function usePendingChoice<Kind extends keyof Choices>(
  kind: Kind,
  take: (choice: Choices[Kind]) => void,
  /** While false, the choice waits. */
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
