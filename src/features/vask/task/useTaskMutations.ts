/*
 * Builds the mutations of the task's screen in two layers. useTaskMutation ties a write to the
 * query key of the task, and useOfflineAwareTaskMutation adds the queue by turning the variables
 * into a TaskWork for sendOrQueue. The writes that can't wait skip the second layer and pass on
 * their caller's options.
 */
import type { QueryKey } from '@tanstack/react-query';
import type { EvidenceFile } from '../data/evidenceApi';
import { submitEvidenceCorrection } from '../data/evidenceApi';
import {
  type ChecklistItemResult,
  completeTask,
  describeRemediation,
  requestDeadlineExtension,
} from '../data/tasksApi';
import { useVaskMutation, type VaskWriteOptions } from '../data/useVaskMutation';
import { sendOrQueue } from '../outbox/sendOrQueue';
import type { TaskWork } from '../outbox/taskWork';
import { congViecCuaCaKeys, vaskTaskDetailKeys } from '../vaskKeys';

// The writes of the task's screen. Results, evidence and the report that the task is done wait on the phone while the
// service can't be reached; the others can't wait.

function useTaskMutation<Variables, Answer>(
  taskId: string,
  write: (variables: Variables) => Promise<Answer>,
  options?: VaskWriteOptions,
  more: readonly QueryKey[] = [],
) {
  // The key of the task is part of every write here; more can add keys but not replace it.
  return useVaskMutation(write, () => [vaskTaskDetailKeys.detail(taskId), ...more], options);
}

/**
 * The taskId given here chooses the query key, while the work carries the one from its variables,
 * so both have to name the same task.
 */
const useOfflineAwareTaskMutation = <Variables>(
  taskId: string,
  workOf: (variables: Variables) => TaskWork,
  more?: readonly QueryKey[],
) => useTaskMutation(taskId, (variables: Variables) => sendOrQueue(workOf(variables)), undefined, more);

/**
 * The one write here that passes an extra key. taskId and actedAt are taken out of the payload
 * because they stand beside it in the work.
 */
export const useRecordChecklistItemResultMutation = (taskId: string) =>
  useOfflineAwareTaskMutation(
    taskId,
    ({ taskId: id, actedAt, ...payload }: ChecklistItemResult) => ({
      taskId: id,
      operation: 'record_result',
      payload,
      actedAt,
    }),
    [congViecCuaCaKeys.shiftTaskRoot],
  );

export type NewEvidence = {
  taskId: string;
  checklistItemId: string;
  type: string;
  file: EvidenceFile;
  actedAt: string;
};
export const useSubmitEvidenceMutation = (taskId: string) =>
  useOfflineAwareTaskMutation(taskId, ({ taskId: id, actedAt, ...payload }: NewEvidence) => ({
    taskId: id,
    operation: 'submit_evidence',
    payload,
    actedAt,
  }));

/**
 * The payload is empty, as the report consists of the task and the time. useTaskDetail looks for
 * this operation among the waiting work and then stops further changes.
 */
export const useCompleteTaskMutation = (taskId: string) =>
  useOfflineAwareTaskMutation(taskId, ({ taskId: id, actedAt }: Parameters<typeof completeTask>[0]) => ({
    taskId: id,
    operation: 'complete_task',
    payload: {},
    actedAt,
  }));

export const useSubmitEvidenceCorrectionMutation = (taskId: string, options?: VaskWriteOptions) =>
  useTaskMutation(taskId, submitEvidenceCorrection, options);
export const useDescribeRemediationMutation = (taskId: string, options?: VaskWriteOptions) =>
  useTaskMutation(taskId, describeRemediation, options);
export const useRequestDeadlineExtensionMutation = (taskId: string, options?: VaskWriteOptions) =>
  useTaskMutation(taskId, requestDeadlineExtension, options);
