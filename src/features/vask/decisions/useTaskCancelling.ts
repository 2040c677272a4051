/*
 * Routes the confirmed choice of the cancel sheet to one of three writes: a plain cancel, a
 * remediation cancel or a request for a later deadline. The two cancels share one useDecision, the
 * request has its own, and both report busy as one.
 */
import { REMEDIATION_CANCEL_ACTION } from '@/utils/vask/taskCodes';
import { useCancelTaskMutation, useDecideRemediationCancelMutation } from '../data/useReviewQueries';
import type { CancelWay } from './decisionRules';
import { findCancelled } from './findDecision';
import { useDeadlineAsking } from './useDeadlineAsking';
import { useDecision } from './useDecision';

/**
 * useDecision reports failures itself, so a toast from the mutation would tell the person twice.
 */
const silent = { showToastError: false };

type TaskCancelling = { way: Exclude<CancelWay, 'defer'>; reason: string };

/** Cancels a task, or asks for a later deadline. */
export function useTaskCancelling(taskId: string) {
  const cancel = useCancelTaskMutation(silent);
  const cancelRepair = useDecideRemediationCancelMutation(silent);
  const asking = useDeadlineAsking(taskId);
  const cancelling = useDecision({
    send: async ({ way, reason }: TaskCancelling): Promise<string | null | undefined> => {
      // `void` drops the response: a plain cancel names no next task.
      if (way === 'plain') return void (await cancel.mutateAsync({ taskId, reason }));
      const action = REMEDIATION_CANCEL_ACTION[way === 'chain' ? 'CANCEL_CHAIN' : 'REPLACE'];
      // The `?? {}` lets an answer without data pass as a cancel that names no task, instead of
      // throwing after the write has succeeded.
      const { congViecThayTheId, id } = (await cancelRepair.mutateAsync({ taskId, action, reason })).data.data ?? {};
      return way === 'replace' ? (congViecThayTheId ?? id) : null;
    },
    // The reason is compared too, so a colleague's cancellation with another reason is reported as
    // theirs, not as this one.
    lookUp: ({ reason }) => findCancelled(taskId, reason),
  });
  return {
    isBusy: cancelling.isBusy || asking.isBusy,
    /** Undefined if nothing was decided. `nextId` is the task that replaces this one, if the service names it. */
    decide: async (way: CancelWay, { reason, requestedDueAt }: { reason: string; requestedDueAt?: string }) => {
      // Gives {} for a request that went through, and passes undefined on.
      if (way === 'defer') return (await asking.decide({ reason, requestedDueAt })) && {};
      const decided = await cancelling.decide({ way, reason });
      // A cancel found by lookUp has no answer, so nextId can be undefined although the task is
      // cancelled.
      return decided && { nextId: decided.answer };
    },
  };
}
