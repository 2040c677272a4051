import { useState } from 'react';
import type { JoinableQuery } from '@/services/query/joinQueries';

type Query = JoinableQuery & { dataUpdatedAt: number };

/**
 * A fetch that the person asked for says that it failed; one that ran by itself leaves what is shown. `view` names what
 * the query shows now, such as its day.
 */
export function useAskedRefresh(query: Query, view: string) {
  const [failed, setFailed] = useState({ view, at: 0 });
  const hasAskedInVain = failed.view === view && failed.at > query.dataUpdatedAt;
  return {
    isError: query.isError && (query.data === undefined || hasAskedInVain),
    /** Nothing happens while the query waits for what it needs. */
    refresh: async () => {
      if (!query.isEnabled) return;
      const { isError } = await query.refetch();
      if (isError) setFailed({ view, at: Date.now() });
    },
  };
}
