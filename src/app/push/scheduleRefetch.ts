import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { refetchSilently } from '@/services/query/silentRefetch';

const QUIET = 700;
/** The list is fetched after this many milliseconds even if pushes keep arriving. */
const AT_MOST = 2500;

const timers = new Map<string, ReturnType<typeof setTimeout>>();
const burstStarts = new Map<string, number>();

/** Fetches a list once after a burst of pushes, even if no screen shows it. */
export function scheduleRefetch(queryClient: QueryClient, queryKey: QueryKey): void {
  const key = queryKey.join('|');
  const now = Date.now();
  const start = burstStarts.get(key) ?? now;
  burstStarts.set(key, start);
  clearTimeout(timers.get(key));
  const run = () => {
    timers.delete(key);
    burstStarts.delete(key);
    // The data that is being fetched may be older than the push, so fetch again later.
    if (queryClient.isFetching({ queryKey })) scheduleRefetch(queryClient, queryKey);
    else void refetchSilently(queryClient, queryKey, 'all');
  };
  timers.set(key, setTimeout(run, Math.max(0, Math.min(QUIET, AT_MOST - (now - start)))));
}
