import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { currentUserId, useAuthStore } from '@/stores/useAuthStore';
import { getCorrectionUploadUrl } from '../shiftRequestsApi';
import { shiftsKeys } from '../shiftsKeys';
import { useResubmitCorrectionMutation, useResubmitRegularizationMutation } from '../useShiftRequestsQueries';
import { findOwnRequest } from './heldRequests';
import type { Resubmission } from './resubmitRules';

const SENT_AGAIN: readonly string[] = ['pending', 'approved', 'rejected'];

/** Sends a returned request again, even if the person leaves the screen before that is done. */
export function useResubmit() {
  const correct = useResubmitCorrectionMutation();
  const regularize = useResubmitRegularizationMutation();
  const userId = useAuthStore(({ user }) => user?.id);
  const { stage, press } = useHrmSubmit<Resubmission, unknown, unknown>({
    rootKey: shiftsKeys.root,
    uploadAddress: getCorrectionUploadUrl,
    // Nothing is sent once somebody else has signed in: it would go out in their name.
    goesOn: () => currentUserId() === userId,
    send: ({ kind, id, body }, keys) =>
      kind === 'correction'
        ? correct.mutateAsync({ id, body: { ...body, ...(keys.length && { attachmentS3Keys: keys }) } })
        : regularize.mutateAsync({ id, body: { ...body, ...(keys.length && { evidenceS3Keys: keys }) } }),
    lookUp: async ({ kind, id }) => {
      const held = await findOwnRequest(kind, id);
      return held && SENT_AGAIN.includes(held.status) ? held : undefined;
    },
    nameOf: () => 'Đơn',
  });
  return { isBusy: stage !== null, press };
}
