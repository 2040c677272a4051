import type { QueryKey } from '@tanstack/react-query';
import { useRef } from 'react';
import { isRefusal } from '@/utils/isRefusal';
import { CASCADE_DECISION } from '@/utils/vask/taskCodes';
import type { CascadedTaskDecision } from '../data/reviewApi';
import { findCancelled, findKept } from './findDecision';
import { useDecision } from './useDecision';

/** Keeps or cancels one task that a cancellation has left open; `write` leaves failures to its caller. */
export function useCascadeDecision(
  write: (decision: CascadedTaskDecision) => Promise<unknown>,
  changed?: readonly QueryKey[],
) {
  const wasRefused = useRef(false);
  return useDecision({
    send: async (decision: CascadedTaskDecision) => {
      try {
        return await write(decision);
      } catch (error) {
        wasRefused.current = isRefusal(error);
        throw error;
      }
    },
    lookUp: async ({ taskId, decision, reason, newDueAt }) => {
      if (decision === CASCADE_DECISION.CANCEL) return findCancelled(taskId, reason);
      // Only a new deadline shows that a task was kept. Without one, a service that won't have it kept again has taken
      // the first time.
      return (await findKept(taskId, newDueAt)) ?? (wasRefused.current && !newDueAt ? {} : null);
    },
    changed,
  });
}
