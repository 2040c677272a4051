import type { QueryKey } from '@tanstack/react-query';
import { useRef } from 'react';
import type { VaskApiError } from '@/services/apis/apiErrors';
import { CASCADE_DECISION } from '@/utils/vask/taskCodes';
import type { CascadedTaskDecision } from '../data/reviewApi';
import { findCancelled, findKept } from './findDecision';
import { useDecision } from './useDecision';

/** Keeps or cancels one task that a cancellation has left open. `write` must not report failures itself. */
export function useCascadeDecision(
  write: (decision: CascadedTaskDecision) => Promise<unknown>,
  changed?: readonly QueryKey[],
) {
  /** The service has refused the last request because the task is decided. */
  const wasTaken = useRef(false);
  return useDecision({
    send: async (decision: CascadedTaskDecision) => {
      try {
        return await write(decision);
      } catch (error) {
        wasTaken.current = (error as VaskApiError).status === 409;
        throw error;
      }
    },
    lookUp: async ({ taskId, decision, reason, newDueAt }) => {
      if (decision === CASCADE_DECISION.CANCEL) return findCancelled(taskId, reason);
      // Only a new deadline shows that a task was kept. Without one, the refusal to keep it again shows that the first
      // request has arrived.
      return (await findKept(taskId, newDueAt)) ?? (wasTaken.current && !newDueAt ? {} : null);
    },
    changed,
  });
}
