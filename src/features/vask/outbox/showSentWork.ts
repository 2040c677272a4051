import { queryClient } from '@/services/query/queryClient';
import { EVIDENCE_SEND_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { congViecCuaCaKeys, vaskTaskDetailKeys } from '../vaskKeys';
import type { TaskWork } from './taskWork';
import { workerNow } from './worker';
import { hasArrived, withSentWork } from './workOnTask';

/** What is known of work that the service has taken. */
export type SentWork = {
  /** The task with the work in it, where somebody looked, and when that was. */
  found?: { task: VaskTask; at: number };
  /** What the service calls a new evidence. */
  evidenceId?: string;
  /** The picture on the phone, which the screen goes on showing until it knows the service's address. */
  url?: string;
};

/** The screens that show the task go on showing the work, also when nothing can be loaded now. */
export function showSentWork(work: TaskWork, { found, evidenceId = '', url }: SentWork): void {
  const me = workerNow();
  if (!me) return;
  const evidence = { id: evidenceId, url, sendStatus: EVIDENCE_SEND_STATUS.SENT };
  const queryKey = vaskTaskDetailKeys.detail(work.taskId);
  // What has been recorded since is missing in an older one.
  const isNewest = !!found && found.at >= (queryClient.getQueryState(queryKey)?.dataUpdatedAt ?? 0);
  queryClient.setQueryData<VaskTask | null>(
    queryKey,
    (task) => task && (hasArrived(task, work) ? task : isNewest ? found.task : withSentWork(task, work, me, evidence)),
  );
}

/** Resolves once no load of the task is under way: one that began before the work arrived would take it away again. */
export const whenTaskIsLoaded = (taskId: string): Promise<void> =>
  new Promise((resolve) => {
    const queryKey = vaskTaskDetailKeys.detail(taskId);
    const isLoading = () => queryClient.isFetching({ queryKey }) > 0;
    if (!isLoading()) return resolve();
    const stop = queryClient.getQueryCache().subscribe(() => {
      if (isLoading()) return;
      stop();
      resolve();
    });
  });

/** Of the screens that show the task, those in front fetch it at once. */
export const loadTask = (taskId: string): void =>
  void queryClient.invalidateQueries({ queryKey: vaskTaskDetailKeys.detail(taskId) });

/** "Ca của tôi" no longer marks the tasks as unsent: it must show their new state. */
export const loadMyShift = (): void =>
  void queryClient.invalidateQueries({ queryKey: congViecCuaCaKeys.shiftTaskRoot });
