/*
 * Sends an accept, reject or cancel through the matching mutation and tells the caller whether it
 * went through. The submit helper gets the write together with a way to look the swap up again, so
 * the outcome can be read from its status. Failures are shown here, which leaves callers with a
 * plain boolean.
 */
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { getShiftSwap, type ShiftSwap } from '../shiftRequestsApi';
import { shiftsKeys } from '../shiftsKeys';
import {
  useAcceptShiftSwapMutation,
  useCancelShiftSwapMutation,
  useRejectShiftSwapMutation,
} from '../useShiftRequestsQueries';

type Answer = { id: string; action: 'accept' | 'reject' | 'cancel'; reason?: string };

/**
 * The statuses that prove an action took effect. An accepted swap may still be waiting for the
 * manager or be approved already, so accept has two.
 */
const STATUSES: Record<Answer['action'], readonly string[]> = {
  accept: ['pending', 'approved'],
  reject: ['rejected'],
  cancel: ['cancelled'],
};

/** Sends the partner's answer to a swap, or cancels it for the proposer. */
export function useSwapAnswer() {
  const accept = useAcceptShiftSwapMutation();
  const reject = useRejectShiftSwapMutation();
  const cancel = useCancelShiftSwapMutation();
  const { stage, pressThrough } = useHrmSubmit<Answer, unknown, ShiftSwap>({
    rootKey: shiftsKeys.root,
    // Accepting takes the bare id; the other two take an object with the optional reason.
    send: ({ id, action, reason }) =>
      action === 'accept'
        ? accept.mutateAsync(id)
        : (action === 'reject' ? reject : cancel).mutateAsync({ id, reason }),
    // A swap with any other status gives undefined: after a reject, "pending" is no proof,
    // "rejected" is.
    lookUp: async ({ id, action }) => {
      const swap = unwrapHrmDetail((await getShiftSwap(id)).data);
      return swap && STATUSES[action].includes(swap.status) ? swap : undefined;
    },
    // The reason isn't compared, so rejecting the same swap with a reworded reason counts as the
    // same answer.
    isSame: (earlier, now) => earlier.id === now.id && earlier.action === now.action,
  });
  return {
    isBusy: stage !== null,
    /** Resolves to whether it was sent; a failure has been shown already. */
    send: async (answer: Answer): Promise<boolean> => {
      // There may be no result at all. Then no message is shown and the answer counts as not sent.
      const result = await pressThrough(answer);
      if (result && !result.isSent) tellFailure(result);
      return !!result?.isSent;
    },
  };
}
