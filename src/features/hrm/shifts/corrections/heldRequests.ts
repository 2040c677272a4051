import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { listCorrectionRequests, listRegularizations } from '../shiftRequestsApi';
import type { CorrectionListEntry } from './correctionEntries';

/** Fetches one of the person's own requests as it is now. */
export async function findOwnRequest(kind: CorrectionListEntry['kind'], id: string) {
  const read = kind === 'correction' ? listCorrectionRequests : listRegularizations;
  return unwrapHrmList<{ id: string; status: string }>((await read({ scope: 'mine' })).data).find(
    (request) => request.id === id,
  );
}
