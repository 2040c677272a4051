/*
 * Holds the state of a no-show confirmation and sends it: the caller renders the confirmation and
 * the reason from what is returned, and submit passes the id with the trimmed reason through
 * useOnePress.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { nameOf } from '../interviewNotes';
import type { Interview } from '../recruitmentApi';
import { useMarkNoShowMutation } from '../useInterviewQueries';
import { useOnePress } from '../useOnePress';

/** Marks a candidate who didn't come, after a confirmation that takes the place of the caller's buttons. */
export function useNoShowFlow({ id, candidate }: Interview, onDone: () => void) {
  const noShow = useMarkNoShowMutation();
  const [confirming, setConfirming] = useState(false);
  const [reason, setReason] = useState('');
  const { isBusy, send } = useOnePress(noShow);

  const submit = () =>
    send(
      { id, reason: reason.trim() },
      {
        // Runs on success alone, so after a failure the confirmation and the typed reason stay as
        // they were and errStatus carries the status.
        onSuccess: () => {
          showToast({ type: 'success', message: `Đã ghi ${nameOf(candidate)} không đến.`, duration: 4000 });
          onDone();
        },
      },
    );
  return { noShow, confirming, setConfirming, reason, setReason, submit, isBusy, errStatus: noShow.error?.status };
}

export type NoShowFlow = ReturnType<typeof useNoShowFlow>;
