import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { lastDecisionAt } from '../approvals/useApprovalsQueries';

type Query = { dataUpdatedAt: number; refetch: (options: { cancelRefetch: boolean }) => unknown };

/** Granted leave and corrections change the attendance: after a decision, its screen fetches it anew. */
export const useRenewAfterDecision = ({ dataUpdatedAt, refetch }: Query, isWanted = true): void =>
  useFocusEffect(
    useCallback(() => {
      if (isWanted && dataUpdatedAt && lastDecisionAt() > dataUpdatedAt) refetch({ cancelRefetch: false });
    }, [isWanted, dataUpdatedAt, refetch]),
  );
