/*
 * Holds the state of marking a no-show: whether the confirmation is open, the reason, and the last
 * failure. `submit` clears the old failure, sends the request once, and then either tells the new
 * failure or shows a toast and calls `onDone`.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { fullNameOf } from '../interviewNotes';
import type { Interview } from '../recruitmentApi';
import { useFailure } from '../useFailure';
import { useMarkNoShowMutation } from '../useInterviewQueries';
import { useOnePress } from '../useOnePress';

/** Marks the candidate as a no-show, after a confirmation that replaces the caller's buttons. */
export function useNoShowFlow({ id, candidate }: Interview, onDone: () => void) {
  const noShow = useMarkNoShowMutation();
  const [confirming, setConfirming] = useState(false);
  const [reason, setReason] = useState('');
  const { isBusy, press } = useOnePress(noShow.mutateAsync);
  const { failure, clear, tell, hasLeft } = useFailure();

  async function submit() {
    clear();
    // A reason of spaces becomes '', which the mutation leaves out of the request's body.
    const outcome = await press({ id, reason: reason.trim() });
    if (!outcome) return;
    if ('error' in outcome) return tell(getToastMessage(outcome.error), `việc ${fullNameOf(candidate)} không đến`);
    // If the sheet is already gone, `onDone` must not run, since there is nothing left to close.
    if (hasLeft()) return;
    showToast({ type: 'success', message: `Đã ghi ${fullNameOf(candidate)} không đến.`, duration: 4000 });
    onDone();
  }
  const errStatus = noShow.error?.status;
  return { confirming, setConfirming, reason, setReason, submit, isBusy, failure, errStatus };
}

export type NoShowFlow = ReturnType<typeof useNoShowFlow>;
