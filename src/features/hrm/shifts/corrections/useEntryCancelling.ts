/*
 * Cancels a correction or a regularization from the list with the mutation that fits its kind, and
 * tells the person when that fails. `lookUp` reads the request's held state by the same kind and
 * id.
 */
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { shiftsKeys } from '../shiftsKeys';
import { useCancelCorrectionMutation, useCancelRegularizationMutation } from '../useShiftRequestsQueries';
import type { CorrectionListEntry } from './correctionEntries';
import { findOwnRequest } from './heldRequests';

/** Cancels the person's own requests. */
export function useEntryCancelling() {
  const cancelCorrection = useCancelCorrectionMutation();
  const cancelRegularization = useCancelRegularizationMutation();
  const { pressThrough } = useHrmSubmit<CorrectionListEntry, unknown, unknown>({
    rootKey: shiftsKeys.root,
    send: ({ kind, record }) =>
      (kind === 'correction' ? cancelCorrection : cancelRegularization).mutateAsync(record.id),
    lookUp: async ({ kind, record }) => {
      const held = await findOwnRequest(kind, record.id);
      // Only a held request with the status 'cancelled' counts as found; one that is still
      // 'pending' gives undefined, as a missing one does.
      return held?.status === 'cancelled' ? held : undefined;
    },
    isSame: (earlier, now) => earlier.key === now.key,
  });
  return async (entry: CorrectionListEntry) => {
    const result = await pressThrough(entry);
    if (result && !result.isSent) tellFailure(result);
  };
}
