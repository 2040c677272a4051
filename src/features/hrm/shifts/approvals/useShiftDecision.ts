import { useState } from 'react';
import type { HrmBatchResultItem } from '@/components/hrm';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { tellFailure } from '../../tellFailure';
import { useHrmSending } from '../../useHrmSending';
import type { ShiftApprovalBulkBody, ShiftApprovalItem } from '../shiftRequestsApi';
import { shiftsKeys } from '../shiftsKeys';
import { useBulkShiftApprovalsMutation, useDecideShiftApprovalMutation } from '../useShiftRequestsQueries';
import { findDecisions } from './findDecisions';
import { failuresToTell } from './shiftInbox';

type Decision = {
  body: ShiftApprovalBulkBody;
  /** Each type has an address of its own for a single request. */
  isSingle: boolean;
  /** As they stand in the list now: decided requests leave it. */
  names: ReadonlyMap<string, string | null | undefined>;
};

/** Decides on one request, or on several of a type at once. */
export function useShiftDecision(items: readonly ShiftApprovalItem[]) {
  const one = useDecideShiftApprovalMutation();
  const many = useBulkShiftApprovalsMutation();
  const [results, setResults] = useState<HrmBatchResultItem[] | null>(null);
  const { stage, pressThrough } = useHrmSending<Decision, unknown, unknown>({
    rootKey: shiftsKeys.root,
    send: async ({ body: { items: decided, ...decision }, isSingle, names }) => {
      if (isSingle) return one.mutateAsync({ ...decided[0]!, ...decision });
      const answer = await many.mutateAsync({ items: decided, ...decision });
      setResults(failuresToTell(unwrapHrmDetail(answer.data), names));
      return answer;
    },
    lookUp: async ({ body, isSingle, names }) => {
      const found = await findDecisions(body);
      if (isSingle) return found?.failed ? undefined : found;
      if (found) setResults(failuresToTell(found, names));
      return found;
    },
  });
  return {
    isBusy: stage !== null,
    /** What became of each request where some have failed. */
    results,
    closeResults: () => setResults(null),
    /** Whether the service has taken the decision; a failure has been told. */
    decide: async (body: ShiftApprovalBulkBody, isSingle = false): Promise<boolean> => {
      const names = new Map(items.map(({ id, employeeName }) => [id, employeeName]));
      const result = await pressThrough({ body, isSingle, names });
      if (result && !result.isSent) tellFailure(result);
      return !!result?.isSent;
    },
  };
}
