import { useEffect, useEffectEvent } from 'react';
import { useScreenFocused } from '@/utils/useScreenFocused';
import { lastDecisionAt } from '../approvals/useApprovalsQueries';

type Query = { dataUpdatedAt: number; refetch: (options: { cancelRefetch: boolean }) => unknown };

/** Granted leave and corrections change the attendance: after a decision, its screen fetches it anew. */
export function useRenewAfterDecision({ dataUpdatedAt, refetch }: Query, isWanted = true): void {
  const isInFront = useScreenFocused() && isWanted;
  const onFront = useEffectEvent(() => {
    if (dataUpdatedAt && lastDecisionAt() > dataUpdatedAt) refetch({ cancelRefetch: false });
  });
  useEffect(() => {
    if (isInFront) onFront();
  }, [isInFront, dataUpdatedAt]);
}
