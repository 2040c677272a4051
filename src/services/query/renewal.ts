import type { QueryKey } from '@tanstack/react-query';
import { useComesToFront } from '@/utils/useComesToFront';
import { queryClient } from './queryClient';

type When = boolean | 'always';

/**
 * When data in the cache are fetched again; until the new ones come the old ones show. 'always' is for what others
 * change; with true, data younger than five minutes are not fetched. Figures of today that stay on the screen take
 * `useKeepFresh` besides.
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
