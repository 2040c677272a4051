import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { useBusy } from '@/utils/useBusy';
import { nameOf } from '../interviewNotes';
import type { Interview } from '../recruitmentApi';
import { useMarkNoShowMutation } from '../useInterviewQueries';

/** Marks a candidate who didn't come, after a confirmation that takes the place of the caller's buttons. */
export function useNoShowFlow({ id, candidate }: Interview, onDone: () => void) {
  const noShow = useMarkNoShowMutation();
  const [confirming, setConfirming] = useState(false);
  const [reason, setReason] = useState('');
  const { isBusy, run } = useBusy();

  const submit = () =>
    run(
      () =>
        new Promise<void>((settled) =>
          noShow.mutate(
            { id, reason: reason.trim() },
            {
              onSuccess: () => {
                showToast({ type: 'success', message: `Đã ghi ${nameOf(candidate)} không đến.`, duration: 4000 });
                onDone();
              },
              onSettled: () => settled(),
            },
          ),
        ),
    );
  return { noShow, confirming, setConfirming, reason, setReason, submit, isBusy, errStatus: noShow.error?.status };
}

export type NoShowFlow = ReturnType<typeof useNoShowFlow>;
