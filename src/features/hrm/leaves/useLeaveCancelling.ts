import { showToast } from '@/platform/toast';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { useReasonDialog } from '../useReasonDialog';
import { cancelLeaveErrorMessage } from './leaveLabels';
import { getLeaveRequest, type LeaveRequest } from './leavesApi';
import { leavesKeys, useCancelApprovedLeaveMutation, useCancelPendingLeaveMutation } from './useLeavesQueries';

/** With a reason: asks for the cancellation of an approved leave. Without: withdraws a request that still waits. */
type Cancelling = { id: string; reason?: string };

const isCancelled = (state: string, reason?: string) =>
  reason === undefined
    ? state === 'cancelled_by_employee'
    : state === 'cancel_requested' || state === 'cancelled_after_approval';

/** Cancels the person's own leave requests. */
export function useLeaveCancelling() {
  const withdraw = useCancelPendingLeaveMutation();
  const askToCancel = useCancelApprovedLeaveMutation();
  const { stage, pressThrough } = useHrmSubmit<Cancelling, unknown, LeaveRequest>({
    rootKey: leavesKeys.root,
    send: ({ id, reason }) =>
      reason === undefined ? withdraw.mutateAsync(id) : askToCancel.mutateAsync({ id, body: { reason } }),
    lookUp: async ({ id, reason }) => {
      const leave = unwrapHrmDetail((await getLeaveRequest(id)).data);
      return leave && isCancelled(leave.state, reason) ? leave : undefined;
    },
    isSame: (earlier, now) => earlier.id === now.id && !earlier.reason === !now.reason,
  });
  return {
    isBusy: stage !== null,
    /** Resolves to whether the request was accepted. A failure is shown in a toast. */
    cancel: async (request: Cancelling): Promise<boolean> => {
      const result = await pressThrough(request);
      if (result && !result.isSent)
        showToast({ type: 'danger', icon: 'danger', message: cancelLeaveErrorMessage(result) });
      return !!result?.isSent;
    },
  };
}

/** The dialog that asks why an approved leave should be cancelled. */
export function useCancelReason(cancel: (request: Cancelling) => Promise<boolean>) {
  const { dialog, ...question } = useReasonDialog((id, reason) => cancel({ id, reason }));
  return { ...question, dialog: { ...dialog, title: 'Yêu cầu huỷ đơn đã duyệt', requireReason: true } };
}
