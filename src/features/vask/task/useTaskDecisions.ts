/*
 * Gives the task's screen a decision for each write that has to reach the service at once. The
 * decisions built here pair send, which runs a mutation, with lookUp, which checks whether the
 * effect of the request is already there; useDecision runs both. Moving a deadline also has a
 * prepare step, which stops the request if the deadline is no longer the one the person saw.
 */
import { queryClient } from '@/services/query/queryClient';
import { whileLookingUp } from '@/services/query/whileLoading';
import { DEADLINE_KIND, type DeadlineKind } from '@/utils/vask/taskCodes';
import type { VaskEvidence, VaskTask } from '@/utils/vask/taskRecords';
import { isSameTime } from '@/utils/vask/vaskTime';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import type { EvidenceFile } from '../data/evidenceApi';
import { useReturnTaskMutation } from '../data/useAssignmentQueries';
import { useCancelTaskMutation } from '../data/useReviewQueries';
import { findCancelled, type FoundDecision } from '../decisions/findDecision';
import { useDeadlineAsking } from '../decisions/useDeadlineAsking';
import { useDecision } from '../decisions/useDecision';
import { useFindMe } from '../useIsMe';
import { nhanVaGiaoKeys, vaskTaskDetailKeys } from '../vaskKeys';
import {
  useDescribeRemediationMutation,
  useRequestDeadlineExtensionMutation,
  useSubmitEvidenceCorrectionMutation,
} from './useTaskMutations';

/**
 * Turns off the mutations' own error message, since a request that seems to have failed may prove
 * to have worked once the task is looked up.
 */
const silent = { showToastError: false };

type Correction = { evidence: VaskEvidence; file: EvidenceFile; reason: string; actedAt: string };

type MovedDeadline = { kind: DeadlineKind; newDueAt: string; reason: string };

/**
 * Both the comparison before sending and the lookup afterwards read the deadline through this, so
 * they look at the same field for a kind.
 */
const deadlineOf = ({ dueAt, approvalDueAt }: VaskTask, kind: DeadlineKind) =>
  kind === DEADLINE_KIND.APPROVAL ? approvalDueAt : dueAt;

/**
 * The writes to a task that can't wait on the phone. If an answer gets lost, the write may still have worked: the task
 * is fetched before anything else is sent.
 */
export function useTaskDecisions(taskId: string) {
  const findMe = useFindMe();
  const giveBack = useReturnTaskMutation(silent);
  const cancel = useCancelTaskMutation(silent);
  const move = useRequestDeadlineExtensionMutation(taskId, silent);
  const describe = useDescribeRemediationMutation(taskId, silent);
  const correct = useSubmitEvidenceCorrectionMutation(taskId, silent);

  /** Fetches the task to see whether the request has worked. */
  const inTask =
    <Request>(isDone: (task: VaskTask, request: Request) => boolean) =>
    async (request: Request): Promise<FoundDecision | null> => {
      const task = await fetchTaskDetail(taskId);
      // An empty object means "found, with nothing to add". Null means that the effect isn't there
      // or that there was no task to look at.
      return task && isDone(task, request) ? {} : null;
    };

  return {
    giveBack: useDecision({
      send: (id: string) => giveBack.mutateAsync({ taskId: id }),
      lookUp: async () => {
        // Has to be known first: with an unknown identity, the person's own task would look like a
        // colleague's and the return would seem to have worked.
        const isMe = await findMe();
        const task = await fetchTaskDetail(taskId);
        return task && !isMe(task.assignee?.id) ? {} : null;
      },
      changed: [nhanVaGiaoKeys.root],
    }),
    cancel: useDecision({
      send: (reason: string) => cancel.mutateAsync({ taskId, reason }),
      lookUp: (reason) => findCancelled(taskId, reason),
    }),
    moveDeadline: useDecision({
      prepare: async ({ kind }) => {
        // Read before the fetch, which may replace the cached task; afterwards both deadlines
        // could be the new one and the change would go unnoticed.
        const shown = queryClient.getQueryData<VaskTask>(vaskTaskDetailKeys.detail(taskId));
        // The dialog has already closed: the overlay shows that something is still going on.
        const now = await whileLookingUp('Đang kiểm tra...', () => fetchTaskDetail(taskId));
        // Without both tasks there is nothing to compare, and prepare ends just as it does after a
        // passed check.
        if (!shown || !now) return;
        const held = deadlineOf(now, kind);
        // If 17:00 was shown and the task now says 19:00, the request stops here and the message
        // names 19:00.
        if (!isSameTime(held, deadlineOf(shown, kind)))
          throw { message: `Hạn vừa được dời tới ${formatVnDateTime(held)}. Xem lại rồi dời nếu vẫn cần.` };
      },
      send: (deadline: MovedDeadline) => move.mutateAsync({ taskId, ...deadline }),
      lookUp: inTask((task, { kind, newDueAt }) => isSameTime(deadlineOf(task, kind), newDueAt)),
      replaces: true,
    }),
    askForDeadline: useDeadlineAsking(taskId),
    describe: useDecision({
      // lookUp takes a checklist with at least one item as the sign that this worked; the texts
      // themselves aren't compared.
      send: (mending: { description: string; shortMethod?: string; important: boolean }) =>
        describe.mutateAsync({ taskId, ...mending }),
      lookUp: inTask(({ checklist }) => checklist.length > 0),
    }),
    correct: useDecision({
      // Just the evidence's id is sent; the rest of it serves lookUp. That looks for a correction
      // of the same item with a url, the same reason and the same actedAt, so an earlier
      // correction with another time isn't taken for this one.
      send: ({ evidence, ...correction }: Correction) =>
        correct.mutateAsync({ evidenceId: evidence.id, ...correction }),
      lookUp: inTask(({ checklist }, { evidence, reason, actedAt }) =>
        checklist.some(({ id, evidences }) =>
          evidences.some(
            (each) =>
              id === evidence.checklistItemId &&
              !!each.isCorrection &&
              !!each.url &&
              each.correctionReason === reason &&
              isSameTime(each.actedAt, actedAt),
          ),
        ),
      ),
      isFinal: () => false,
    }),
  };
}
