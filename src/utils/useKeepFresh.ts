import { useEffect, useEffectEvent } from 'react';
import { useAppState } from './useAppState';
import { useScreenFocused } from './useScreenFocused';

type Renewable = {
  dataUpdatedAt: number;
  errorUpdatedAt: number;
  fetchStatus: string;
  refetch: () => unknown;
};

const LOOK = 15_000;

/**
 * Fetches a query again once its answer is so old, as long as its screen is in front: for figures of today that others
 * change. A failed attempt waits as long; what is shown stays.
 */
export function useKeepFresh(
  { dataUpdatedAt, errorUpdatedAt, fetchStatus, refetch }: Renewable,
  { age = 300_000, enabled = true } = {},
): void {
  const isWatching = useScreenFocused() && enabled;
  const look = () => {
    const since = Math.max(dataUpdatedAt, errorUpdatedAt);
    if (isWatching && fetchStatus === 'idle' && since > 0 && Date.now() - since >= age) refetch();
  };
  const onLook = useEffectEvent(look);
  useEffect(() => {
    if (!isWatching) return;
    onLook();
    const timer = setInterval(() => onLook(), LOOK);
    return () => clearInterval(timer);
  }, [isWatching]);
  useAppState({ onGoForeground: look });
}
