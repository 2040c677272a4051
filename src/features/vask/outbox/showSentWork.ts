import { queryClient } from '@/services/query/queryClient';
import { EVIDENCE_SEND_STATUS } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskTask } from '@/utils/vask/taskRecords';
import { congViecCuaCaKeys, vaskTaskDetailKeys } from '../vaskKeys';
import type { TaskWork } from './taskWork';
import { workerNow } from './worker';
import { hasArrived, withSentWork } from './workOnTask';

/** What is known about work that has reached the service. */
export type SentWork = {
  /** The task with this work in it, if it was fetched, and when. */
  found?: { task: VaskTask; at: number };
  /** The service's id of new evidence. */
  evidenceId?: string;
  /** The photo on the phone, shown until the service's own address of it is known. */
  url?: string;
};

/** Adds the work to the cached task, so that the screens keep showing it even if the task can't be fetched now. */
export function showSentWork(work: TaskWork, { found, evidenceId = '', url }: SentWork): void {
  const me = workerNow();
  if (!me) return;
  const evidence = { id: evidenceId, url, sendStatus: EVIDENCE_SEND_STATUS.SENT };
  const queryKey = vaskTaskDetailKeys.detail(work.taskId);
  // If the cache is newer, it may contain results that the task found lacks.
  const isNewest = !!found && found.at >= (queryClient.getQueryState(queryKey)?.dataUpdatedAt ?? 0);
  queryClient.setQueryData<VaskTask | null>(
    queryKey,
    (task) => task && (hasArrived(task, work) ? task : isNewest ? found.task : withSentWork(task, work, me, evidence)),
  );
}

/** Shows a colleague's result in the cached task. The rest of the task that it was found in may be outdated by now. */
export const showResultOf = (taskId: string, { id, outcome }: VaskChecklistItem): void =>
  void queryClient.setQueryData<VaskTask | null>(
    vaskTaskDetailKeys.detail(taskId),
    (task) =>
      task && { ...task, checklist: task.checklist.map((item) => (item.id === id ? { ...item, outcome } : item)) },
  );

/** Resolves once the condition holds, which is checked at each change of the cache. */
const whenCache = (holds: () => boolean): Promise<void> =>
  new Promise((resolve) => {
    if (holds()) return resolve();
    const stop = queryClient.getQueryCache().subscribe(() => {
      if (!holds()) return;
      stop();
      resolve();
    });
  });

/** Resolves once the task isn't being fetched: a fetch from before the work arrived would remove the work again. */
export const whenTaskIsLoaded = (taskId: string): Promise<void> =>
  whenCache(() => !queryClient.isFetching({ queryKey: vaskTaskDetailKeys.detail(taskId) }));

/** Resolves once the cached task no longer shows this file: it was fetched again, or has left the cache. */
export const whenFileIsUnused = (taskId: string, uri: string): Promise<void> =>
  whenCache(
    () =>
      !queryClient
        .getQueryData<VaskTask | null>(vaskTaskDetailKeys.detail(taskId))
        ?.checklist.some(({ evidences }) => evidences.some(({ url }) => url === uri)),
  );

/** Invalidates the task: open screens that show it fetch it at once. */
export const loadTask = (taskId: string): void =>
  void queryClient.invalidateQueries({ queryKey: vaskTaskDetailKeys.detail(taskId) });

/** The tasks are no longer marked as unsent in "Ca của tôi", so their new state must be fetched. */
export const loadMyShift = (): void =>
  void queryClient.invalidateQueries({ queryKey: congViecCuaCaKeys.shiftTaskRoot });
