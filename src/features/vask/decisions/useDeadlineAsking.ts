import type { SureWriteMemory } from '@/services/query/sureWrite';
import { currentUserId } from '@/stores/useAuthStore';
import type { DeadlineExtensionAsked } from '../data/reviewApi';
import { useCreateDeadlineExtensionRequestMutation } from '../data/useReviewQueries';
import { useFindMe } from '../useIsMe';
import { findExtensionAsked } from './findDecision';
import { useDecision } from './useDecision';

type Asked = Omit<DeadlineExtensionAsked, 'taskId'>;
type Memory = SureWriteMemory<Asked, undefined>;

/** Requests without an answer, by person and task: reopening the task must not lead to a second request. */
const unanswered = new Map<string, ReturnType<Memory['get']>>();

function memoryOf(taskId: string): Memory {
  const key = `${currentUserId()} ${taskId}`;
  return { get: () => unanswered.get(key) ?? [], set: (now) => void unanswered.set(key, now) };
}

/** Asks for more time for an important task. */
export function useDeadlineAsking(taskId: string) {
  const findMe = useFindMe();
  const ask = useCreateDeadlineExtensionRequestMutation({ showToastError: false });
  return useDecision({
    send: (asked: Asked) => ask.mutateAsync({ taskId, ...asked }),
    lookUp: async (asked) => findExtensionAsked({ taskId, ...asked }, await findMe()),
    isFinal: () => false,
    memory: memoryOf(taskId),
  });
}
