import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { readyIf, useHrmQuery, type HrmReadOptions } from '../../hrm/hrmRequest';
import { nhanVaGiaoKeys as keys, type AssigneeSearch } from '../vaskKeys';
import { asPerson } from './asPerson';
import { assignTask, getEligibleAssignees, returnTask } from './tasksApi';
import { useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

/** Who may get a task, people of other job titles included. Another store's people count as loading. */
export const useEligibleAssigneesQuery = (search?: AssigneeSearch, enabled = true, options?: HrmReadOptions) =>
  useHrmQuery(
    keys.eligibleAssignees(search),
    async () => {
      const answer = await getEligibleAssignees({ ...search!, includeOtherJobTitles: true });
      return unwrapHrmList(answer.data).map((each) => ({
        ...asPerson(each),
        jobTitleMatch: each.jobTitleMatch,
        inShift: each.inShift,
      }));
    },
    {
      ...readyIf(search && enabled, options),
      keepData: (lastKey) => `${lastKey.at(-1)}`.startsWith(`${search?.locationId}|`),
    },
  );

// Who holds a task shows in nearly every list.
const changed = () => [keys.root];

export const useAssignTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(assignTask, changed, options);
export const useReturnTaskMutation = (options?: VaskWriteOptions) => useVaskMutation(returnTask, changed, options);
