import { useComesToFront } from '@/utils/useComesToFront';

type Query = { isEnabled: boolean; refetch: (options: { cancelRefetch: boolean }) => unknown };

/**
 * Fetches these again whenever the screen comes to the front; not what is under way already, nor what the person may not
 * ask for.
 */
export const useRenewInFront = (...queries: readonly Query[]): void =>
  useComesToFront(() => {
    for (const { isEnabled, refetch } of queries) if (isEnabled) refetch({ cancelRefetch: false });
  });
