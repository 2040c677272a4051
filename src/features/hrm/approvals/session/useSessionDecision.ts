/*
 * Sends one decision at a time through press and sorts the result into three cases: sent, an
 * earlier press that had already arrived, or a failure. The proof that a decision arrived is a
 * count: known takes the number of decisions of that type in the session on screen, and lookUp
 * compares it with a freshly fetched session. lookUp also notes in a ref whether the request was
 * closed by someone else, and runDecision reads that note once press has finished.
 */
import { useEffect, useRef, useState } from 'react';
import { useBackOnce } from '@/hooks/useBackOnce';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { DECISION_TYPE_LABEL } from '../approvalLabels';
import {
  getSession,
  type ApprovalAssignment,
  type ApprovalSession,
  type DecisionRequest,
  type DecisionType,
} from '../approvalsApi';
import { approvalsKeys, useDecideSessionMutation } from '../useApprovalsQueries';
import { decisionRequest } from './sessionRights';

const BACK_AFTER = 1200;

/**
 * A session without a list of decisions counts as 0, and empty entries in the list are skipped.
 */
const countOf = ({ decisions }: ApprovalSession, action: DecisionType) =>
  decisions?.filter((decision) => decision?.type === action).length ?? 0;

/** Only looks at this step: the next one may wait for the same person. */
const isStepPending = ({ status, assignments }: ApprovalSession, assignmentId: string) =>
  status === 'processing' && !!assignments?.some(({ id, status: step }) => id === assignmentId && step === 'pending');

/** Sends the viewer's decision on a request. Shortly afterwards the screen goes back by itself. */
export function useSessionDecision(session: ApprovalSession) {
  const decide = useDecideSessionMutation();
  const back = useBackOnce();
  const [decided, setDecided] = useState<DecisionType | null>(null);
  const [unsent, setUnsent] = useState<{ action: DecisionType; text?: string }>();
  // A ref rather than state: runDecision reads it right after press, when its closure would still
  // hold the state of an older render.
  const isDecidedElsewhere = useRef(false);
  const { stage, press } = useHrmSubmit<DecisionRequest, unknown, ApprovalSession, number>({
    rootKey: approvalsKeys.root,
    send: (body) => decide.mutateAsync({ id: session.id, body }),
    known: ({ action }) => countOf(session, action),
    lookUp: async ({ action, assignmentId }, count) => {
      const now = unwrapHrmDetail((await getSession(session.id)).data);
      // An answer without a session proves nothing, so it is treated like a step that still waits.
      const isWaiting = !now || isStepPending(now, assignmentId);
      // With one approval before and two now, 2 > 1 shows that the press arrived. An equal count
      // doesn't.
      const isMine = !isWaiting && countOf(now, action) > count;
      // A request that still waits for its approver wasn't decided elsewhere: the viewer's delegation may have ended.
      isDecidedElsewhere.current = !!now && now.status !== 'processing' && !isMine;
      return isMine ? now : undefined;
    },
  });

  // If the screen closes before the delay is over, the timer is cleared and back isn't called a
  // second time.
  useEffect(() => {
    if (!decided) return;
    const timer = setTimeout(back, BACK_AFTER);
    return () => clearTimeout(timer);
  }, [decided, back]);

  return {
    isBusy: stage !== null,
    decided,
    /** The text typed for this decision, if sending it failed. */
    unsentText: (action: DecisionType) => (unsent?.action === action ? unsent.text : undefined),
    runDecision: async (assignment: ApprovalAssignment, action: DecisionType, text?: string) => {
      const body = decisionRequest(session, assignment, action, text);
      if (!body) return;
      // Cleared first, or the finding of an earlier press could choose the message for this one.
      isDecidedElsewhere.current = false;
      const result = await press(body);
      if (!result) return;
      setUnsent(result.isSent ? undefined : { action, text });
      if (result.isSent) return setDecided(result.request.action);
      if (result.isEarlier) {
        const label = DECISION_TYPE_LABEL[result.request.action];
        const message = `Lần bấm “${label}” trước đó đã tới nơi, nên đơn này không còn chờ bạn quyết định.`;
        return tellFailure({ message, isEarlier: true });
      }
      tellFailure(isDecidedElsewhere.current ? { message: 'Đơn này đã được xử lý từ nơi khác.' } : result);
    },
  };
}
