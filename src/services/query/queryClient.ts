import { QueryCache, QueryClient } from '@tanstack/react-query';
import { goneWithPerson } from '@/stores/sessionData';
import type { RequestError } from '../apis/apiErrors';

/**
 * An HRM or store-task service says that the record is gone, or that this person may not see it. Errors of the other
 * services have no `status`: orders and the kitchen keep showing the data they have.
 */
const isWithdrawn = ({ status }: Partial<RequestError>) => status === 403 || status === 404;

/** The app's one cache of server data. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    // Removes withdrawn data from the cache; after a network error the data stays. If only a further page is refused,
    // the pages before it stay, too.
    onError: (error, query) => {
      if (isWithdrawn(error as Partial<RequestError>) && !query.state.fetchMeta?.fetchMore)
        query.setState({ data: undefined, dataUpdatedAt: 0 });
    },
  }),
  defaultOptions: {
    queries: {
      retry: 0,
      staleTime: 300_000,
      gcTime: 1_800_000,
      // Opening a screen fetches cached data again only if it has been invalidated, however old it is.
      refetchOnMount: (query) => query.state.isInvalidated,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // Otherwise requests without a network would wait instead of failing.
      networkMode: 'always',
    },
    mutations: { retry: 0, networkMode: 'always' },
  },
});

goneWithPerson(() => {
  void queryClient.cancelQueries();
  queryClient.clear();
});
