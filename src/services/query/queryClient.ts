import { QueryClient } from '@tanstack/react-query';
import { goneWithPerson } from '@/stores/sessionData';

/** The app's one cache of server data. */
export const queryClient = new QueryClient({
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
