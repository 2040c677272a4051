/*
 * Loads the lists of a shift's tasks and of escalations, and lets a person claim a task or
 * acknowledge an escalation. The person's own tasks get special care: a refusal for lack of a
 * shift is turned into an empty result with a flag, while other errors stay errors. Claiming
 * invalidates both the person's list and the dispatch list, because the task changes in both.
 */
import {
  enabledIf,
  useHrmListQuery,
  useHrmQuery,
  type HrmListParams,
  type HrmReadOptions,
} from '@/services/hrm/hrmRequest';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { congViecCuaCaKeys as keys } from '../vaskKeys';
import { acknowledgeEscalation, getEscalationsToMe } from './operationsApi';
import {
  claimTask,
  getAbsentAssigneeTasks,
  getShiftDispatchList,
  getShiftTaskList,
  type ShiftDispatchParams,
  type ShiftTaskListParams,
} from './tasksApi';
import { recordOf, useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// The tasks of a shift. The previous store's tasks stay while new ones load: check `isPlaceholderData`.

const NO_SHIFT = 'không có ca';

/** Whether the service refused to list the tasks because the person has no shift. */
function saysNoShift(error: unknown): boolean {
  // Either sign is enough: the code, or the phrase anywhere in the message. The message is
  // lowercased first, so "Không có ca làm" matches too.
  const { code, message } = readHrmError(error);
  return code === 'AC-CVC-01-1' || message.toLowerCase().includes(NO_SHIFT);
}

/** My tasks. The refusal "không có ca" (no shift) counts as data: it must replace the tasks fetched before. */
export const useMyShiftTasksQuery = (params?: ShiftTaskListParams, options?: HrmReadOptions) =>
  useHrmQuery(
    keys.shiftTaskList(params),
    async (): Promise<{ tasks: VaskTask[]; hasNoShift: boolean }> => {
      // The request is awaited inside the `try`; a promise returned without `await` would reject
      // past the `catch`.
      try {
        return {
          tasks: onlyWithFields(unwrapHrmList((await getShiftTaskList(params!)).data), 'id', 'name', 'status'),
          hasNoShift: false,
        };
      } catch (error) {
        // Returned as a success, so the query stays free of an error and its regular refetch picks
        // up the tasks once there is a shift.
        if (saysNoShift(error)) return { tasks: [], hasNoShift: true };
        // Other failures must reach the query as errors. Turned into an empty list, a lost
        // connection would look like a shift without tasks.
        throw error;
      }
    },
    { refetchInterval: 60_000, refetchOnMount: true, ...enabledIf(params, options) },
  );

export const useShiftDispatchListQuery = (params?: ShiftDispatchParams, enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(
    keys.shiftDispatchList(params),
    () => getShiftDispatchList(params!),
    enabledIf(params && enabled, options),
  );

/**
 * Refetched on each mount, unlike the dispatch list above, which keeps the default.
 */
export const useAbsentAssigneeTasksQuery = (params?: ShiftDispatchParams, enabled = true) =>
  useHrmListQuery(keys.absentAssigneeTasks(params), () => getAbsentAssigneeTasks(params!), {
    refetchOnMount: 'always',
    ...enabledIf(params && enabled),
  });

/**
 * `params` may be missing here and doesn't hold back the fetch; just `enabled` does.
 */
export const useEscalationsToMeQuery = (params?: HrmListParams, enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(keys.escalationsToMe(params), () => getEscalationsToMe(params), {
    refetchOnMount: 'always',
    ...enabledIf(enabled, options),
  });

/**
 * Invalidates by the roots, so that the lists are renewed whatever parameters they were fetched
 * with.
 */
export const useClaimTaskMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(claimTask), () => [keys.shiftTaskRoot, keys.shiftDispatchRoot], options);

export const useAcknowledgeEscalationMutation = () =>
  useVaskMutation(recordOf(acknowledgeEscalation), () => [keys.escalationsToMeRoot]);
