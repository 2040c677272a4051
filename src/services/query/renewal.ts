import type { QueryKey } from '@tanstack/react-query';
import { useOnRefocus } from '@/utils/useOnRefocus';
import { type JoinableQuery, joinQueries } from './joinQueries';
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
  refetchOnFocus?: When;
};

const FIVE_MINUTES = 300_000;

const isOld = (updatedAt = 0): boolean => updatedAt > 0 && Date.now() - updatedAt >= FIVE_MINUTES;

/** The returns that `refetchOnFocus` speaks of. */
export const useRefetchOnReturn = (
  when: When | undefined,
  queryKey: QueryKey,
  isEnabled: boolean,
  refetch: () => unknown,
): void =>
  useOnRefocus(() => {
    if (isEnabled && when && (when === 'always' || isOld(queryClient.getQueryState(queryKey)?.dataUpdatedAt)))
      void refetch();
  }, when !== undefined);

/**
 * For a screen made of several queries, instead of `refetchOnFocus: true` on each: if one of them is old when the person
 * comes back, all are fetched. Otherwise the screen could show a task in its old state and in its new one.
 */
export const useRefetchTogether = (...queries: readonly (JoinableQuery & { dataUpdatedAt: number })[]): void =>
  useOnRefocus(() => {
    if (queries.some(({ isEnabled, dataUpdatedAt }) => isEnabled && isOld(dataUpdatedAt)))
      void joinQueries(...queries).refresh();
  });
