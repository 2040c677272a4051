import { queryClient } from '@/services/query/queryClient';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { fetchTaskDetail } from '../data/fetchTaskDetail';
import { useClaimTaskMutation } from '../data/useShiftTasksQueries';
import { useFindMe } from '../useIsMe';
import { congViecCuaCaKeys as keys, vaskTaskDetailKeys } from '../vaskKeys';
import type { FoundDecision } from './findDecision';
import { useDecision } from './useDecision';

/** Claims a task from the pool. If that is refused or the answer gets lost, the service is asked who has the task. */
export function useTaskClaim() {
  const findMe = useFindMe();
  const claim = useClaimTaskMutation({ showToastError: false });
  const { isBusy, decide } = useDecision({
    send: claim.mutateAsync,
    lookUp: async (taskId: string): Promise<FoundDecision | null> => {
      const isMe = await findMe();
      const holder = (await fetchTaskDetail(taskId))?.assignee;
      if (isMe(holder?.id)) return { told: 'Việc này là của bạn.', isDone: true };
      return holder ? { otherwise: `${holder.fullName || 'Người khác'} đã nhận việc này trước bạn.` } : null;
    },
    replaces: true,
    changed: [keys.shiftTaskRoot, keys.shiftDispatchRoot],
  });
  return {
    claimingId: isBusy ? claim.variables : undefined,
    claim: async (taskId: string): Promise<void> => {
      const claimed = (await decide(taskId))?.answer;
      // If the next fetch fails, the task's screen would otherwise still offer “Nhận”.
      if (claimed)
        queryClient.setQueryData<VaskTask | null>(
          vaskTaskDetailKeys.detail(taskId),
          (held) => held && { ...held, status: claimed.status, assignee: claimed.assignee },
        );
    },
  };
}
