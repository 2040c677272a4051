import type { QueryClient, QueryKey } from '@tanstack/react-query';
import { markSilentRefetch, unmarkSilentRefetch } from './silentRefetch';

/** Marks the data as outdated and fetches it without the loading overlay; a failed fetch leaves it as it was. */
export async function refetchSilently(
  queryClient: QueryClient,
  queryKey: QueryKey,
  refetchType: 'active' | 'all' = 'active',
): Promise<void> {
  markSilentRefetch(queryKey);
  await queryClient.invalidateQueries({ queryKey, refetchType }).catch(() => {});
  unmarkSilentRefetch(queryKey);
}
