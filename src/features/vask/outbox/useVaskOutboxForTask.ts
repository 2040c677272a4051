/*
 * Gives a screen the queued work of one task, narrowed to whoever is signed in, and renders again
 * when the queue changes.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';
import { isDoneBy, selectVaskOutboxItemsForTask, type VaskOutboxItem } from './taskWork';
import { ensureVaskOutboxLoaded, getVaskOutboxSnapshot, subscribeVaskOutbox } from './vaskOutbox';
import { workerOf } from './worker';

/** The signed-in person's work on the task that is still waiting on this phone. */
export function useVaskOutboxForTask(taskId: string | null | undefined): readonly VaskOutboxItem[] {
  const personId = useAuthStore((state) => workerOf(state)?.id);
  const queue = useSyncExternalStore(subscribeVaskOutbox, getVaskOutboxSnapshot, getVaskOutboxSnapshot);
  useEffect(() => void ensureVaskOutboxLoaded(), []);
  // Filtered outside the snapshot: useSyncExternalStore needs an unchanged reference between
  // changes, and filter returns a new array.
  return selectVaskOutboxItemsForTask(queue, taskId).filter((item) => isDoneBy(item, personId));
}
