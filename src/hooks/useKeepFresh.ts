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
 * Refetches a query when its data is five minutes old, while its screen is in front: for today's data, which others
 * change. After a failure it waits five minutes, too, and the data stays on the screen.
 */
export function useKeepFresh(
  { dataUpdatedAt, errorUpdatedAt, fetchStatus, refetch }: Renewable,
  isWanted: boolean,
): void {
  const { isInFront } = useInFront();
  const look = () => {
    const since = Math.max(dataUpdatedAt, errorUpdatedAt);
    // Only if idle: when the person returns, the screen itself may already be refetching.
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
