import { useOnRefocus } from '@/utils/useOnRefocus';

type Query = { isEnabled: boolean; refetch: (options: { cancelRefetch: boolean }) => unknown };

/**
 * Fetches these again whenever the screen comes to the front; not what is under way already, nor what the person may not
 * ask for.
 */
export const useRefetchOnRefocus = (...queries: readonly Query[]): void =>
  useOnRefocus(() => {
    for (const { isEnabled, refetch } of queries) if (isEnabled) refetch({ cancelRefetch: false });
  });
