import { useEffect, useEffectEvent } from 'react';
import { useOnRefocus } from './useOnRefocus';
import { useInFront } from './useInFront';

type Renewable = {
  dataUpdatedAt: number;
  errorUpdatedAt: number;
  fetchStatus: string;
  refetch: (options: { cancelRefetch: boolean }) => unknown;
};

const LOOK = 15_000;
const FIVE_MINUTES = 300_000;

/**
 * Fetches a query again once its answer is five minutes old, as long as its screen is in front: for figures of today that
 * others change. A failed attempt waits as long; what is shown stays.
 */
export function useKeepFresh(
  { dataUpdatedAt, errorUpdatedAt, fetchStatus, refetch }: Renewable,
  isWanted: boolean,
): void {
  const { isInFront } = useInFront();
  const look = () => {
    const since = Math.max(dataUpdatedAt, errorUpdatedAt);
    // On a return the screen itself may already be fetching it.
    if (isInFront() && fetchStatus === 'idle' && since > 0 && Date.now() - since >= FIVE_MINUTES)
      refetch({ cancelRefetch: false });
  };
  const lookNow = useEffectEvent(look);
  useEffect(() => {
    if (!isWanted) return;
    lookNow();
    const timer = setInterval(() => lookNow(), LOOK);
    return () => clearInterval(timer);
  }, [isWanted]);
  useOnRefocus(look, isWanted);
}
