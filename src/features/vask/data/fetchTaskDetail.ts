import { queryClient } from '@/services/query/queryClient';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { getTaskDetail } from './tasksApi';

/** Fetches the task now, to see what has become of a write. Screens that show the task are updated, too. */
export const fetchTaskDetail = (taskId: string): Promise<VaskTask | null> =>
  queryClient.fetchQuery({
    queryKey: vaskTaskDetailKeys.detail(taskId),
    queryFn: async () => unwrapHrmDetail((await getTaskDetail(taskId)).data) ?? null,
    staleTime: 0,
  });
