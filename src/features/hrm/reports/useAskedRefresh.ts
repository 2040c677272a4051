import { useState } from 'react';
import type { JoinableQuery } from '@/services/query/joinQueries';

type Query = JoinableQuery & { dataUpdatedAt: number };

/**
 * A fetch that the person asked for says that it failed; one that ran by itself leaves what is shown. `view` names what
 * the query shows now, such as its day; an old answer without `rows` isn't worth keeping.
 */
export function useAskedRefresh(query: Query, view: string, rows: readonly unknown[] | null | undefined) {
  const [failed, setFailed] = useState({ view, at: 0 });
  const hasAskedInVain = failed.view === view && failed.at > query.dataUpdatedAt;
  return {
    isError: query.isError && (!rows?.length || hasAskedInVain),
    /** Nothing happens while the query waits for what it needs. */
    refresh: async () => {
      if (!query.isEnabled) return;
      const { isError } = await query.refetch();
      if (isError) setFailed({ view, at: Date.now() });
    },
  };
}
