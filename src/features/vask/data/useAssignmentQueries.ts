import { enabledIf, useHrmQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { type AssigneeSearch, congViecNgoaiLichKeys, nhanVaGiaoKeys as keys } from '../vaskKeys';
import { assignTask, getEligibleAssignees, returnTask } from './tasksApi';
import { useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

/**
 * People who may get a task, including those with other job titles. If the search names no job titles: people who may
 * get a new task. While another store's people load, those of the previous store are not shown.
 */
export function useEligibleAssigneesQuery(search?: AssigneeSearch, enabled = true, options?: HrmReadOptions) {
  const isForNew = !!search && !search.jobTitleIds;
  return useHrmQuery(
    isForNew
      ? congViecNgoaiLichKeys.eligibleAssignees(search.locationId, search.ngayCa)
      : keys.eligibleAssignees(search),
    async () => {
      const answer = await getEligibleAssignees({ ...search!, includeOtherJobTitles: !isForNew });
      return unwrapHrmList(answer.data).map(({ id, fullName, jobTitle, jobTitleMatch, inShift }) => ({
        id,
        // A person without a name must not break the whole list.
        fullName: fullName || 'Chưa rõ tên',
        jobTitle: jobTitle ?? undefined,
        jobTitleMatch,
        inShift,
      }));
    },
    {
      ...enabledIf(search && enabled, options),
      keepData: (lastKey) => lastKey.some((part) => `${part}`.split('|')[0] === search?.locationId),
    },
  );
}

// Nearly every list shows who a task is assigned to.
const changed = () => [keys.root];

export const useAssignTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(assignTask, changed, options);
export const useReturnTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(returnTask, changed, options);
