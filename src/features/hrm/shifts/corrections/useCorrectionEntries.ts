import { useHrmList } from '@/components/hrm';
import { useCorrectionRequestsQuery, useRegularizationsQuery } from '../useShiftRequestsQueries';
import { mergeEntries, statusParams, type CorrectionFilter } from './correctionEntries';

type Options = {
  filter: CorrectionFilter;
  /** The requests of the manager's team instead of the person's own. */
  isTeam?: boolean;
  dayParams?: { dateFrom?: string; dateTo?: string };
  enabled?: boolean;
};

/** Corrections and regularizations as one list, which is shown only once both have been fetched. */
export function useCorrectionEntries({ filter, isTeam = false, dayParams, enabled = true }: Options) {
  const asked = statusParams(filter);
  const options = { enabled, refetchOnMount: 'always' } as const;
  const corrections = useCorrectionRequestsQuery(
    { ...(!isTeam && { scope: 'mine' }), ...asked.correction, ...dayParams },
    options,
  );
  const regularizations = useRegularizationsQuery(
    { scope: isTeam ? 'all' : 'mine', ...asked.regularization, ...dayParams },
    options,
  );
  const list = useHrmList(corrections, regularizations);
  return {
    ...list,
    records: mergeEntries(corrections.data, regularizations.data, filter),
    updatedAt: Math.max(corrections.dataUpdatedAt, regularizations.dataUpdatedAt),
  };
}
