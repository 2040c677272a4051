/*
 * Calls all four evidence hooks on each render, as React's rules for hooks demand, but gives an id
 * only to the one that matches the source.
 */
import { useLeaveEvidenceQuery } from '../../leaves/useLeavesQueries';
import {
  useBypassEvidenceQuery,
  useCorrectionEvidenceQuery,
  useRegularizationEvidenceQuery,
} from '../../shifts/useShiftRequestsQueries';
import type { AttachmentSource } from './sessionReading';

/** Fetches the files of the record behind a request, only from that record's own service. */
export function useSessionEvidence(source: AttachmentSource | undefined) {
  const idIf = (of: AttachmentSource['of']) => (source?.of === of ? source.id : undefined);
  const queries = {
    leave: useLeaveEvidenceQuery(idIf('leave')),
    correction: useCorrectionEvidenceQuery(idIf('correction')),
    bypass: useBypassEvidenceQuery(idIf('bypass')),
    regularization: useRegularizationEvidenceQuery(idIf('regularization')),
  };
  // Without a source this is the leave query, which was then given no id.
  return queries[source?.of ?? 'leave'];
}
