import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { useAppState } from './useAppState';

type Renewable = {
  dataUpdatedAt: number;
  errorUpdatedAt: number;
  fetchStatus: string;
  refetch: (options: { cancelRefetch: boolean }) => unknown;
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
  const look = () => {
    const since = Math.max(dataUpdatedAt, errorUpdatedAt);
    // Whoever comes back may have had it fetched by the screen in the same moment.
    if (fetchStatus === 'idle' && since > 0 && Date.now() - since >= age) refetch({ cancelRefetch: false });
  };
  const newest = useRef(look);
  useEffect(() => void (newest.current = look));
  const isWatching = useRef(false);
  // Without a state of its own: the whole screen would be drawn again as soon as it is there.
  useFocusEffect(
    useCallback(() => {
      if (!enabled) return;
      isWatching.current = true;
      newest.current();
      const timer = setInterval(() => newest.current(), LOOK);
      return () => {
        isWatching.current = false;
        clearInterval(timer);
      };
    }, [enabled]),
  );
  useAppState({ onGoForeground: () => isWatching.current && newest.current() });
}
