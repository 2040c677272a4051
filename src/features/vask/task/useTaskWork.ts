import { useCallback } from 'react';
import { useBusy } from '@/utils/useBusy';
import type { ItemResult } from '@/utils/vask/itemResult';
import { EvidenceUploadError } from '../data/evidenceApi';
import {
  type NewEvidence,
  useCompleteTaskMutation,
  useRecordChecklistItemResultMutation,
  useSubmitEvidenceMutation,
} from './useTaskMutations';

const now = () => new Date().toISOString();

/** What the doer of a task records, one tap at a time; each with the time of its tap. */
export function useTaskWork(taskId: string, onUploadFailed: (evidenceId: string) => void) {
  const { isBusy, run } = useBusy();
  const { mutateAsync: record } = useRecordChecklistItemResultMutation(taskId);
  const { mutateAsync: submit } = useSubmitEvidenceMutation(taskId);
  const { mutateAsync: complete, isPending: isReporting } = useCompleteTaskMutation(taskId);
  return {
    isReporting,
    /** Always the same function: a result draws its own card again, no other. */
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
      // A result may still be on its way since before the camera opened, which has closed: the photo must not get lost.
      if (isBusy) void send();
      else run(send);
    },
    report: () => {
      const actedAt = now();
      run(() => complete({ taskId, actedAt }));
    },
  };
}
