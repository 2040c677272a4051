import { useOnRefocus } from '@/hooks/useOnRefocus';

type Query = { isEnabled: boolean; refetch: (options: { cancelRefetch: boolean }) => unknown };

/**
 * Fetches these queries again whenever the person comes back to the screen, except disabled queries and requests
 * already in progress.
 */
export const useRefetchOnRefocus = (...queries: readonly Query[]): void =>
  useOnRefocus(() => {
    for (const { isEnabled, refetch } of queries) if (isEnabled) refetch({ cancelRefetch: false });
  });
