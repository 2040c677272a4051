import { FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { type JoinableQuery, joinQueries } from '@/services/query/joinQueries';
import { LoadingPage } from './LoadingPage';

/** Shown until the amounts are loaded: people would believe a 0. `failure` says what couldn't be loaded. */
export function UnloadedPage({ query, failure }: { query: JoinableQuery; failure: string }) {
  const { isError, onRetry } = joinQueries(query);
  if (!isError) return <LoadingPage />;
  return (
    <FloatingBackPage>
      <LoadFailure title={failure} onRetry={onRetry} />
    </FloatingBackPage>
  );
}
