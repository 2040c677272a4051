import { useComesToFront } from './useComesToFront';

type Query = { data: unknown; dataUpdatedAt: number; refetch: () => unknown };

const FIVE_MINUTES = 300_000;

/** Fetches an answer again that is no longer fresh when the person comes back to its screen; it shows meanwhile. */
export function useRenewOnReturn({ data, dataUpdatedAt, refetch }: Query, isWanted = true): void {
  useComesToFront(() => {
    if (isWanted && data !== undefined && Date.now() - dataUpdatedAt >= FIVE_MINUTES) refetch();
  });
}
