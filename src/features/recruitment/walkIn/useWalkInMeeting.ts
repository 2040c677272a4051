/*
 * Records a walk-in meeting and then leaves the form. `record` hands the body to `press` and turns
 * the kind of outcome into a toast or a failure text. An outcome that proves the meeting exists
 * sets `met`, and the effect below then moves on once the screen has focus. The other outcomes
 * leave `met` unset, so the form stays open.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import { addMinutesIso } from '../interviewTimes';
import { type CreateInterviewBody, type Interview, listInterviews } from '../recruitmentApi';
import { replaceWithRecordLiveInterview } from '../recruitmentRoutes';
import { invalidateInterviews, useCreateInterviewMutation } from '../useInterviewQueries';
import { useFailure } from '../useFailure';
import { findWalkIn } from './walkInMeeting';

type Options = { applicationId: string; candidateName: string; onDone: () => void };

/** Records a meeting only once, since a duplicate can't be removed. Then opens the screen for its result. */
export function useWalkInMeeting({ applicationId, candidateName, onDone }: Options) {
  const creation = useCreateInterviewMutation();
  const { isBusy, press } = useSureWrite({
    send: (body: CreateInterviewBody): Promise<Partial<Interview> | null> =>
      creation.mutateAsync({ applicationId, body }),
    lookUp: async ({ startAt }) => {
      // A start of 07:30:12 asks for 07:29:12 to 07:31:12. If the service kept it as 07:30:00,
      // that lies inside and is 12 seconds off, which `findWalkIn` accepts.
      const [from, to] = [addMinutesIso(startAt, -1), addMinutesIso(startAt, 1)];
      return findWalkIn((await listInterviews({ mine: true, from, to, limit: 100 })).items, applicationId, startAt);
    },
    renew: () => void invalidateInterviews(),
  });
  const { failure, clear, tell } = useFailure();
  // An object rather than a bare id, since a recorded meeting may come back without one: `{ id:
  // undefined }` still means recorded, and leads to `onDone`.
  const [met, setMet] = useState<{ id?: string }>();

  // As an effect event it reads the latest `met` and `onDone`, so a new `onDone` from a render
  // doesn't run the effect again.
  const leadOn = useEffectEvent(() => (met?.id ? replaceWithRecordLiveInterview(met.id) : onDone()));
  const isFocused = useScreenFocused();
  // If the person has opened another screen in between, this waits until they are back.
  useEffect(() => {
    if (met && isFocused) leadOn();
  }, [met, isFocused]);

  const meeting = `buổi gặp ${candidateName}`;

  async function record(body: CreateInterviewBody) {
    clear();
    const outcome = await press(body);
    switch (outcome?.kind) {
      case 'done':
        showToast({ type: 'success', message: `Đã ghi ${meeting}.`, duration: 4000 });
        return setMet({ id: outcome.answer?.id });
      case 'found':
        showToast({ type: 'success', message: `Đã ghi ${meeting}.`, duration: 4000 });
        return setMet({ id: outcome.found.id });
      case 'earlierInstead':
        showToast({
          type: 'warning',
          message: `Buổi gặp ${candidateName} đã được ghi từ lần bấm trước.`,
          description: 'Giờ, thời lượng và nơi gặp bạn sửa sau đó chưa được lưu.',
          duration: 8000,
        });
        return setMet({ id: outcome.found.id });
      case 'unknown':
        return tell(MAY_HAVE_ARRIVED, meeting);
      case 'refused':
      case 'notDone':
        return tell(`Chưa ghi được buổi gặp: ${getToastMessage(outcome.error)}`, meeting);
    }
  }

  // Stays busy after success too, so the form can't be sent again while the effect waits for
  // focus.
  return { isBusy: isBusy || !!met, failure, record };
}
