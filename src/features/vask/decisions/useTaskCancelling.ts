import { REMEDIATION_CANCEL_ACTION } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import {
  useCancelTaskMutation,
  useCreateDeadlineExtensionRequestMutation,
  useDecideRemediationCancelMutation,
} from '../data/useReviewQueries';
import { useIsMe } from '../useIsMe';
import type { CancelWay } from './decisionRules';
import { findCancelled, findExtensionAsked } from './findDecision';
import { useDecision } from './useDecision';

const silent = { showToastError: false };

export type TaskCancelling = { way: CancelWay; reason: string; requestedDueAt?: string };

/** Ends a task, or asks for more time. Resolves with the task that takes its place, where the service names one. */
export function useTaskCancelling(task: VaskTask) {
  const taskId = task.id;
  const isMe = useIsMe();
  const cancel = useCancelTaskMutation(silent);
  const cancelRepair = useDecideRemediationCancelMutation(silent);
  const askForTime = useCreateDeadlineExtensionRequestMutation(silent);

  const { isBusy, decide } = useDecision({
    send: async ({ way, reason, requestedDueAt }: TaskCancelling): Promise<{ nextId?: string | null }> => {
      if (way === 'plain') await cancel.mutateAsync({ taskId, reason });
      if (way === 'chain')
        await cancelRepair.mutateAsync({ taskId, action: REMEDIATION_CANCEL_ACTION.CANCEL_CHAIN, reason });
      if (way === 'defer') await askForTime.mutateAsync({ taskId, reason, requestedDueAt });
      if (way !== 'replace') return {};
      const answer = await cancelRepair.mutateAsync({ taskId, action: REMEDIATION_CANCEL_ACTION.REPLACE, reason });
      const { congViecThayTheId, id } = answer.data.data ?? {};
      return { nextId: congViecThayTheId ?? id };
    },
    lookUp: (request) =>
      request.way === 'defer' ? findExtensionAsked(task, request, isMe) : findCancelled(taskId, request.reason),
    isFinal: ({ way }) => way !== 'defer',
  });
  return { isBusy, decide };
}
