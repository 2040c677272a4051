import type { QueryKey } from '@tanstack/react-query';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { type JoinableQuery, joinQueries } from './joinQueries';
import { queryClient } from './queryClient';

type When = boolean | 'always';

/**
 * When cached data is fetched again; until the new data arrives, the old data is shown. 'always' is for data that
 * others change; `true` skips data younger than five minutes. Today's figures that stay on the screen need
 * `useKeepFresh`, too.
 */
export type Renewal = {
  /** Whenever a screen opens that uses the data. */
  refetchOnMount?: When;
  /**
   * When such a screen opens, and when the person comes back to it or, while it is in front, to the app. If
   * `refetchOnMount` is given, too, that decides about the opening.
   */
  refetchOnFocus?: When;
};

const FIVE_MINUTES = 300_000;

const isOld = (updatedAt = 0): boolean => updatedAt > 0 && Date.now() - updatedAt >= FIVE_MINUTES;

/** Does what `refetchOnFocus` says when the person comes back. The opening is left to `refetchOnMount`. */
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
