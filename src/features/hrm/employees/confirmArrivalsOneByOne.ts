import { currentSession } from '@/stores/useAuthStore';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmRefusal, readHrmError } from '@/utils/hrm/hrmErrors';
import { confirmArrival, type ArrivalConfirmation } from './employeesApi';

export type ArrivalConfirmResult =
  | { employeeId: string; kind: 'confirmed'; result: ArrivalConfirmation }
  | { employeeId: string; kind: 'rejected'; message: string }
  /** The service may have confirmed the arrival. Confirming it again is safe, and shows whether it had. */
  | { employeeId: string; kind: 'unknown' };

async function confirmOne(employeeId: string, actualStartDate?: string): Promise<ArrivalConfirmResult> {
  try {
    const { data } = await confirmArrival(employeeId, actualStartDate ? { actualStartDate } : {});
    const result = unwrapHrmDetail(data);
    return result ? { employeeId, kind: 'confirmed', result } : { employeeId, kind: 'unknown' };
  } catch (error) {
    return isHrmRefusal(error)
      ? { employeeId, kind: 'rejected', message: readHrmError(error).message }
      : { employeeId, kind: 'unknown' };
  }
}

/**
 * Sends one request after another. A failed request doesn't stop the others, and the promise never rejects. If the
 * session ends, the rest isn't sent: it would go out in the next person's name.
 */
export async function confirmArrivalsOneByOne(
  employeeIds: readonly string[],
  actualStartDate?: string,
): Promise<ArrivalConfirmResult[]> {
  const results: ArrivalConfirmResult[] = [];
  const { hasEnded } = currentSession();
  for (const employeeId of employeeIds)
    results.push(hasEnded() ? { employeeId, kind: 'unknown' } : await confirmOne(employeeId, actualStartDate));
  return results;
}
