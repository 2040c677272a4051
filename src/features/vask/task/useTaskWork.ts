import { useCallback } from 'react';
import { useBusy } from '@/hooks/useBusy';
import type { ItemResult } from '@/utils/vask/itemResult';
import { EvidenceUploadError } from '../data/evidenceApi';
import {
  type NewEvidence,
  useCompleteTaskMutation,
  useRecordChecklistItemResultMutation,
  useSubmitEvidenceMutation,
} from './useTaskMutations';

const now = () => new Date().toISOString();

/** Sends what the person records for a task, one tap at a time and with the time of the tap. */
export function useTaskWork(taskId: string, onUploadFailed: (evidenceId: string) => void) {
  const { isBusy, run } = useBusy();
  const { mutateAsync: record } = useRecordChecklistItemResultMutation(taskId);
  const { mutateAsync: submit } = useSubmitEvidenceMutation(taskId);
  const { mutateAsync: complete, isPending: isReporting } = useCompleteTaskMutation(taskId);
  return {
    isReporting,
    /** A stable function, so that a result rerenders only its own card. */
    recordResult: useCallback(
      (checklistItemId: string, result: ItemResult) => {
        const actedAt = now();
        run(() => record({ taskId, checklistItemId, ...result, actedAt }));
      },
      [run, record, taskId],
    ),
    submitEvidence: (evidence: Pick<NewEvidence, 'checklistItemId' | 'type' | 'file'>) => {
      const actedAt = now();
      const send = () =>
        submit({ taskId, ...evidence, actedAt }).catch((error: unknown) => {
          if (error instanceof EvidenceUploadError) onUploadFailed(error.evidenceId);
        });
      // While a result is still being sent, `run` would ignore the photo: it would be lost, as the camera has closed.
      if (isBusy) void send();
      else run(send);
    },
    report: () => {
      const actedAt = now();
      run(() => complete({ taskId, actedAt }));
    },
  };
}
