import type { QueryKey } from '@tanstack/react-query';
import { useComesToFront } from '@/utils/useComesToFront';
import { queryClient } from './queryClient';

type When = boolean | 'always';

/**
 * When an answer is fetched again although nothing has made it outdated; it shows meanwhile. 'always' is for what others
 * change; true spares an answer that is younger than five minutes.
 */
export type Renewal = {
  /** Whenever a screen opens with it. */
  refetchOnMount?: When;
  /**
   * The same, and whenever the person comes back to that screen or, while it is in front, to the app. `refetchOnMount`
   * beside it wins for the opening.
   */
  refetchInFront?: When;
};

const FIVE_MINUTES = 300_000;

function isOld(queryKey: QueryKey): boolean {
  const at = queryClient.getQueryState(queryKey)?.dataUpdatedAt;
  return !!at && Date.now() - at >= FIVE_MINUTES;
}

/** The returns that `refetchInFront` speaks of. */
export const useRefetchOnReturn = (
  when: When | undefined,
  queryKey: QueryKey,
  isEnabled: boolean,
  refetch: () => unknown,
): void =>
  useComesToFront(() => {
    if (isEnabled && when && (when === 'always' || isOld(queryKey))) void refetch();
  }, when !== undefined);
