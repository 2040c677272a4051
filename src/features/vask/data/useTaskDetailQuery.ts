import { enabledIf, useHrmDetailQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { getTaskDetail } from './tasksApi';

/** One task, fetched whenever a screen opens. Another task's data never stand in: what one records would go to it. */
export const useTaskDetailQuery = (taskId?: string | null, options?: HrmReadOptions) =>
  useHrmDetailQuery(vaskTaskDetailKeys.detail(taskId), () => getTaskDetail(taskId!), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(taskId, options),
  });
