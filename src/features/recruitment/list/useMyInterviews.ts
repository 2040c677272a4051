import { useState } from 'react';
import { joinQueries } from '@/services/query/joinQueries';
import type { LiveInterviewFilter } from '../interviewFilter';
import { defaultWindow } from '../liveInterviews';
import { useMyInterviewsQuery, useNeedsResultInterviewsQuery } from '../useInterviewQueries';
import { mergeInterviews } from './myInterviews';

/** On opening, only what is older than a few minutes is fetched. */
const whenOld = { refetchOnMount: true };

/** The reader's interviews around now, and those that wait for their result. */
export function useMyInterviews({ onlyRecording, onlyOpen }: LiveInterviewFilter) {
  const [{ from, to }] = useState(() => defaultWindow(Date.now()));
  const flags = { hasRecording: onlyRecording, openOnly: onlyOpen };
  const inWindow = useMyInterviewsQuery(from, to, flags, whenOld);
  const waiting = useNeedsResultInterviewsQuery(flags, whenOld);
  const allWaiting = useNeedsResultInterviewsQuery(undefined, whenOld);

  const { items: found, total } = inWindow.data ?? { total: 0 };
  const needsResult = new Set(waiting.data?.items.map(({ id }) => id));
  const count = allWaiting.data?.items.length;
  const isSure = !allWaiting.isStale && !allWaiting.isError;
  const interviews = mergeInterviews(waiting.data?.items, found);
  return {
    interviews,
    needsResult,
    /** When the list came that told of the interview. */
    updatedAt: (id: string) => (needsResult.has(id) ? waiting : inWindow).dataUpdatedAt,
    /** How many wait for a result, whatever the filter; "none" is said of a fresh answer only. */
    waitingCount: count || isSure ? count : undefined,
    notShown: Math.max(0, (total ?? 0) - (found?.length ?? 0)),
    /** The service has left some out. */
    isNarrowed: onlyRecording || onlyOpen,
    // An old "none" isn't shown while it is being asked for anew, nor when that fails.
    isLoading: inWindow.isPending || waiting.isPending || (!interviews.length && inWindow.isFetching),
    hasFailed: !found || (!interviews.length && inWindow.isError),
    error: inWindow.error,
    onRetry: () => void inWindow.refetch(),
    isWaitingUnknown: !waiting.data && waiting.isError,
    refreshing: joinQueries(inWindow, waiting),
  };
}
