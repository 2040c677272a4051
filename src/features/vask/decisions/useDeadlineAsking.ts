import { unansweredWrites } from '@/services/query/unansweredStore';
import type { DeadlineExtensionAsked } from '../data/reviewApi';
import { useCreateDeadlineExtensionRequestMutation } from '../data/useReviewQueries';
import { useFindMe } from '../useIsMe';
import { findExtensionAsked } from './findDecision';
import { useDecision } from './useDecision';

type Asked = Omit<DeadlineExtensionAsked, 'taskId'>;

/** Asks for more time for an important task. */
export function useDeadlineAsking(taskId: string) {
  const findMe = useFindMe();
  const ask = useCreateDeadlineExtensionRequestMutation({ showToastError: false });
  return useDecision({
    send: (asked: Asked) => ask.mutateAsync({ taskId, ...asked }),
    lookUp: async (asked) => findExtensionAsked({ taskId, ...asked }, await findMe()),
    isFinal: () => false,
    // Reopening the task must not lead to a second request.
    memory: unansweredWrites<Asked, undefined>({ kind: 'deadline', taskId }),
  });
}
