import { enabledIf, useHrmDetailQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { vaskTaskDetailKeys } from '../vaskKeys';
import { getTaskDetail } from './tasksApi';

/**
 * One task, fetched whenever a screen opens. While it loads, the previous task isn't shown in its place: the person
 * would record results for the wrong one.
 */
export const useTaskDetailQuery = (taskId?: string | null, options?: HrmReadOptions) =>
  useHrmDetailQuery(vaskTaskDetailKeys.detail(taskId), () => getTaskDetail(taskId!), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(taskId, options),
  });
