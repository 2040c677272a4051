import { useState } from 'react';
import { succeededWhole } from '@/services/hrm/hrmRequest';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useIsUnmounted } from '@/utils/useIsUnmounted';
import type { Selection } from '@/utils/useSelection';
import { useBatchResults } from '../../useBatchResults';
import { DECISION_TYPE_LABEL } from '../approvalLabels';
import type { ApprovalInboxItem, BulkDecision, BulkDecisionResult } from '../approvalsApi';
import { approvalsKeys, useBulkDecideMutation } from '../useApprovalsQueries';
import { findBulkResults } from './findBulkResults';

/** With the names as they stood in the list: decided requests leave it. */
type Request = { body: BulkDecision; names: ReadonlyMap<string, string> };

function earlierText({ type }: BulkDecision, results: BulkDecisionResult['results']): string {
  const decided = results.filter(({ success }) => success).length;
  return `Lần bấm “${DECISION_TYPE_LABEL[type]}” trước đó đã tới nơi (${decided} đơn). Lựa chọn vừa rồi chưa được gửi.`;
}

/** Decides on all selected requests at once. */
export function useBulkDecision(items: readonly ApprovalInboxItem[], selection: Selection<string>) {
  const decide = useBulkDecideMutation();
  const results = useBatchResults('Kết quả duyệt hàng loạt');
  const hasLeft = useIsUnmounted();
  const [unsentReason, setUnsentReason] = useState<string>();
  const { isBusy, press } = useSureWrite({
    send: ({ body }: Request) => decide.mutateAsync(body),
    lookUp: async ({ body }) => {
      const { waiting, results: found } = await findBulkResults(body);
      selection.keep((id) => waiting.has(id));
      return body.sessionIds.every((id) => waiting.has(id)) ? undefined : found;
    },
    renew: () => void queryClient.invalidateQueries({ queryKey: approvalsKeys.root }),
  });

  const show = (decided: BulkDecisionResult['results'], { names }: Request) =>
    results.show(
      decided.map(({ sessionId, success, error }) => ({
        id: sessionId,
        name: names.get(sessionId) ?? '—',
        success: !!success,
        error: error?.message,
      })),
    );

  return {
    isBusy,
    /** What became of each request. */
    resultSheet: results.sheet,
    /** The reason of a rejection that failed. */
    unsentReason,
    /** Whether all selected requests are dealt with. */
    send: async (type: BulkDecision['type'], reason?: string): Promise<boolean> => {
      const outcome = await press({
        body: {
          sessionIds: [...selection.now().keys()],
          type,
          ...(reason && { reason }),
          sourceChannel: 'mobile',
        },
        names: new Map(items.map(({ sessionId, submitterName }) => [sessionId, submitterName])),
      });
      if (!outcome) return false;
      const { kind, request } = outcome;
      const isSent = kind === 'done' || kind === 'found';
      setUnsentReason(isSent ? undefined : reason);
      if (kind === 'earlierInstead') {
        tellFailure({ message: earlierText(request.body, outcome.found), isEarlier: true });
        return !selection.now().size;
      }
      if (kind === 'done') {
        selection.clear();
        const data = unwrapHrmDetail(outcome.answer.data);
        // Who has left knows of a whole success from its own toast.
        const isTold = hasLeft() && succeededWhole(outcome.answer);
        if (data && !isTold) show(data.results ?? [], request);
      } else if (kind === 'found') {
        show(outcome.found, request);
      } else {
        const result = resultOf(outcome);
        if (!result.isSent) tellFailure(result);
      }
      return isSent && !selection.now().size;
    },
  };
}
