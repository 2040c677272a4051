import { useState } from 'react';
import { succeededWhole } from '@/services/hrm/hrmRequest';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';
import type { Selection } from '@/hooks/useSelection';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { useBatchResults } from '../../useBatchResults';
import { DECISION_TYPE_LABEL } from '../approvalLabels';
import type { ApprovalInboxItem, BulkDecision, BulkDecisionResult } from '../approvalsApi';
import { approvalsKeys, useBulkDecideMutation } from '../useApprovalsQueries';
import { findBulkResults } from './findBulkResults';

/** Keeps the submitters' names for the results, since decided requests disappear from the list. */
type Request = { body: BulkDecision; names: ReadonlyMap<string, string> };

function earlierText({ type }: BulkDecision, results: BulkDecisionResult['results']): string {
  const decided = results.filter(({ success }) => success).length;
  return `Lần bấm “${DECISION_TYPE_LABEL[type]}” trước đó đã tới nơi (${decided} đơn). Lựa chọn vừa rồi chưa được gửi.`;
}

/** Decides on all selected requests at once. */
export function useBulkDecision(items: readonly ApprovalInboxItem[], selection: Selection<string>) {
  const myId = useMyProfileQuery().data?.id;
  const decide = useBulkDecideMutation();
  const results = useBatchResults('Kết quả duyệt hàng loạt');
  const hasLeft = useIsUnmounted();
  const [unsentReason, setUnsentReason] = useState<string>();
  const { isBusy, press } = useSureWrite({
    send: ({ body }: Request) => decide.mutateAsync(body),
    lookUp: async ({ body }) => {
      const { waiting, results: found } = await findBulkResults(body, myId);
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
    /** Props of the sheet that shows the result of each request. */
    resultSheet: results.sheet,
    /** The reason of a rejection that couldn't be sent, for the next try. */
    unsentReason,
    /** Resolves to true if no request is left selected, so that the selection mode can end. */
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
        // If the screen was left, the mutation's own toast has already reported a complete success.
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
