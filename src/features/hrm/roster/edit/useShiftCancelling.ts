/*
 * Holds the reason for cancelling a shift and sends the cancellation. If the answer gets lost, the
 * shift is read again to see whether it was cancelled, and finding it so counts as success.
 */
import { useState } from 'react';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import type { RosterShift } from '../../shifts/rostersApi';
import { fetchRosterShift, useCancelRosterShiftMutation } from '../../shifts/useRostersQueries';
import { LOOKING_UP, tellRosterFailure } from '../tellRosterFailure';

/** Cancels a shift. The employee is notified, with the reason. */
export function useShiftCancelling({ id }: RosterShift, onCancelled: () => void) {
  const [reason, setReason] = useState('');
  const cancel = useCancelRosterShiftMutation();
  const { isBusy, pressThrough } = useSureWrite({
    send: (request: { reason: string }) => cancel.mutateAsync({ id, ...request }),
    lookUp: async () => {
      const shift = await whileLookingUp(LOOKING_UP, () => fetchRosterShift(id));
      // Only the state is compared, so the reason plays no part; null means that no cancellation
      // was found.
      return shift?.state === 'cancelled' ? true : null;
    },
    // Two requests are the same even if their reasons differ.
    isSame: () => true,
  });
  return {
    reason,
    setReason,
    isBusy,
    canSend: isHrmReasonValid(reason) && !isBusy,
    // The reason is trimmed only here, so the field keeps the text as typed. Without an outcome
    // neither the callback nor a failure message follows.
    send: async () => {
      const outcome = await pressThrough({ reason: reason.trim() });
      if (!outcome) return;
      if (outcome.kind === 'done' || outcome.kind === 'found') onCancelled();
      else tellRosterFailure(outcome);
    },
  };
}

export type ShiftCancelling = ReturnType<typeof useShiftCancelling>;
