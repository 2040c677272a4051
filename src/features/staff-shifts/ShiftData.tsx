import type { ComponentProps, ReactNode } from 'react';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { OutdatedRow } from '@/components/widgets/OutdatedRow';
import { type JoinableQuery, joinQueries } from '@/services/query/joinQueries';

type Props = {
  query: JoinableQuery & ComponentProps<typeof OutdatedRow>['query'];
  failure: string;
  children: ReactNode;
};

/** Shows `children`, or that their data couldn't be fetched: an empty page would look as if nobody was at work. */
export function ShiftData({ query, failure, children }: Props) {
  const { isError, onRetry } = joinQueries(query);
  if (isError && query.isEnabled) return <LoadFailure title={failure} onRetry={onRetry} />;
  return (
    <>
      <OutdatedRow query={query} />
      {children}
    </>
  );
}
