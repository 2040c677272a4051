import { enabledIf, useHrmDetailQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { getTaskDetail } from './tasksApi';

/** One task, fetched whenever a screen opens. No other task's data may stay: results would go to the wrong task. */
export const useTaskDetailQuery = (taskId?: string | null, options?: HrmReadOptions) =>
  useHrmDetailQuery(vaskTaskDetailKeys.detail(taskId), () => getTaskDetail(taskId!), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(taskId, options),
  });
