import { QueryCache, QueryClient } from '@tanstack/react-query';
import { goneWithPerson } from '@/stores/sessionData';
import type { RequestError } from '../apis/apiErrors';

/**
 * An HRM or store-task service says that the record is gone, or not for this person. Orders and the kitchen go on with
 * what they know.
 */
const isWithdrawn = ({ status }: Partial<RequestError>) => status === 403 || status === 404;

/** The app's one cache of server data. */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    // What a lost network leaves on the screen goes here; a further page that is refused takes the first ones not away.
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
      // An entry that was invalidated while no screen showed it is fetched when one opens; age alone fetches nothing.
      refetchOnMount: (query) => query.state.isInvalidated,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // Else requests would wait for the network instead of failing.
      networkMode: 'always',
    },
    mutations: { retry: 0, networkMode: 'always' },
  },
});

goneWithPerson(() => {
  void queryClient.cancelQueries();
  queryClient.clear();
});
