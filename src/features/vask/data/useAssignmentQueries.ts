import { enabledIf, useHrmQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { type AssigneeSearch, congViecNgoaiLichKeys, nhanVaGiaoKeys as keys } from '../vaskKeys';
import { assignTask, getEligibleAssignees, returnTask } from './tasksApi';
import { useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

/**
 * Who may get a task, people of other job titles included; without any titles, who may get a new one. Another store's
 * people count as loading.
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
        // One person without a name must not take the whole list down.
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

// Who holds a task shows in nearly every list.
const changed = () => [keys.root];

export const useAssignTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(assignTask, changed, options);
export const useReturnTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(returnTask, changed, options);
