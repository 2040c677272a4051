import { useState } from 'react';
import { joinQueries } from '@/services/query/joinQueries';
import type { LiveInterviewFilter } from '../interviewFilter';
import { defaultWindow } from '../liveInterviews';
import { useMyInterviewsQuery, useNeedsResultInterviewsQuery } from '../useInterviewQueries';
import { mergeInterviews } from './myInterviews';

/** On opening, data are fetched again only if they are older than a few minutes. */
const whenOld = { refetchOnMount: true };

/** The signed-in person's interviews from 30 days ago to 30 days ahead, and all that wait for their result. */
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
    /** When the list that contains the interview was fetched. */
    updatedAt: (id: string) => (needsResult.has(id) ? waiting : inWindow).dataUpdatedAt,
    /** How many interviews wait for a result, whatever the filter. 0 only if the answer is fresh, else undefined. */
    waitingCount: count || isSure ? count : undefined,
    notShown: Math.max(0, (total ?? 0) - (found?.length ?? 0)),
    /** The service has applied a filter and left out some interviews. */
    isNarrowed: onlyRecording || onlyOpen,
    // An older answer without interviews isn't shown while the list is fetched again, nor if that fails.
    isLoading: inWindow.isPending || waiting.isPending || (!interviews.length && inWindow.isFetching),
    hasFailed: !found || (!interviews.length && inWindow.isError),
    error: inWindow.error,
    onRetry: () => void inWindow.refetch(),
    isWaitingUnknown: !waiting.data && waiting.isError,
    refreshing: joinQueries(inWindow, waiting),
  };
}
