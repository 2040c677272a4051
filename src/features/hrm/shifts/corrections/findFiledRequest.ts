import { MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { parseInstant } from '@/utils/vietnamTime';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { listCorrectionRequests, listRegularizations } from '../shiftRequestsApi';
import type { Filing } from './correctionForm';

/** Only these count: a request that was returned or has ended may be why the person files a new one. */
const HELD: readonly string[] = ['pending', 'approved'];

const isSameTime = (one?: string | null, other?: string | null) =>
  one && other ? parseInstant(one) === parseInstant(other) : !one === !other;

/**
 * Finds the request that the service made of this filing. Regularizations come without their day, so one with the same
 * reason counts only if it is new: `known` are the ids of those that were there before.
 */
export async function findFiledRequest(
  { kind, body }: Filing,
  employeeName: string | undefined,
  known: ReadonlySet<string> | undefined,
) {
  const isTheirs = (request: { status: string; reason: string; employeeName?: string | null }) =>
    HELD.includes(request.status) &&
    request.reason === body.reason &&
    (!employeeName || request.employeeName === employeeName);
  if (kind === 'correction') {
    const held = unwrapHrmList((await listCorrectionRequests(employeeName ? undefined : { scope: 'mine' })).data);
    return held.find(
      (request) =>
        isTheirs(request) &&
        isSameTime(request.requestedCheckIn, body.requestedCheckIn) &&
        isSameTime(request.requestedCheckOut, body.requestedCheckOut),
    );
  }
  const held = unwrapHrmList((await listRegularizations({ scope: employeeName ? 'all' : 'mine' })).data);
  const found = held.find((request) => isTheirs(request) && request.type === body.type && !known?.has(request.id));
  if (found && !known) throw MAY_BE_ANOTHER;
  return found;
}
