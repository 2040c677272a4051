import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useBatchResults } from '../../useBatchResults';
import type { ShiftApprovalBulkBody, ShiftApprovalBulkResult, ShiftApprovalItem } from '../shiftRequestsApi';
import { shiftsKeys } from '../shiftsKeys';
import { useBulkShiftApprovalsMutation, useDecideShiftApprovalMutation } from '../useShiftRequestsQueries';
import { findDecisions } from './findDecisions';
import { failuresToTell } from './shiftInbox';

type Decision = {
  body: ShiftApprovalBulkBody;
  /** A single request is decided at the address of its type, several by the bulk request. */
  isSingle: boolean;
  /** The employees' names by request, read before sending: decided requests leave the list. */
  names: ReadonlyMap<string, string | null | undefined>;
};

/** Decides on one request, or on several of a type at once. */
export function useShiftDecision(items: readonly ShiftApprovalItem[]) {
  const one = useDecideShiftApprovalMutation();
  const many = useBulkShiftApprovalsMutation();
  const results = useBatchResults('Kết quả duyệt hàng loạt');
  const { isBusy, pressThrough } = useSureWrite<Decision, ShiftApprovalBulkResult | null, ShiftApprovalBulkResult>({
    send: async ({ body: { items: decided, ...decision }, isSingle }) => {
      if (!isSingle) return unwrapHrmDetail((await many.mutateAsync({ items: decided, ...decision })).data);
      await one.mutateAsync({ ...decided[0]!, ...decision });
      return null;
    },
    lookUp: async ({ body, isSingle }) => {
      const found = await findDecisions(body);
      return isSingle && found?.failed ? undefined : found;
    },
    renew: () => void queryClient.invalidateQueries({ queryKey: shiftsKeys.root }),
  });
  return {
    isBusy,
    /** Shows the result of each request if some have failed. */
    resultSheet: results.sheet,
    /** Resolves to whether the service has accepted the decision; a failure has been shown already. */
    decide: async (body: ShiftApprovalBulkBody, isSingle = false): Promise<boolean> => {
      const names = new Map(items.map(({ id, employeeName }) => [id, employeeName]));
      const outcome = await pressThrough({ body, isSingle, names });
      if (!outcome) return false;
      const result = resultOf(outcome);
      if (!result.isSent) {
        tellFailure(result);
        return false;
      }
      const isFound = 'found' in outcome;
      const answer = isFound ? outcome.found : 'answer' in outcome ? outcome.answer : null;
      const failures = failuresToTell(answer, outcome.request.names);
      if (failures) results.show(failures);
      else if (isFound) showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
      return true;
    },
  };
}
