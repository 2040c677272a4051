import { useSyncExternalStore } from 'react';
import { type ReminderViewer, vaskNoResultReminderAt } from '@/utils/vask/noResultReminder';
import type { VaskTask } from '@/utils/vask/taskRecords';

const HOUR = 3_600_000;

/** Calls `tell` when the time comes, but not if it has already passed. Returns a function that stops the timer. */
function tellAt(time: number | undefined, tell: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    const left = time === undefined ? 0 : time - Date.now();
    // Checks again at least every hour: a timer can't count further than some weeks, and may fire a moment early.
    if (left > 0) timer = setTimeout(wait, Math.min(left, HOUR));
    else if (timer) tell();
  };
  wait();
  return () => clearTimeout(timer);
}

/** Turns true by itself once my task has gone too long without a result. */
export function useNoResultReminder(task: VaskTask | null | undefined, viewer: ReminderViewer): boolean {
  const at = task ? vaskNoResultReminderAt(task, viewer) : undefined;
  return useSyncExternalStore(
    (tell) => tellAt(at, tell),
    () => at !== undefined && Date.now() >= at,
  );
}
