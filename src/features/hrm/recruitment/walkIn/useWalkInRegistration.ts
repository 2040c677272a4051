/*
 * Keeps the walk-in form, validates it on each render and sends it as a new application. A press
 * on register reveals the errors, stops if there are some, and otherwise sends the body through
 * useOnePress. On success a toast tells the outcome, then the caller gets the new id or the screen
 * goes back.
 */
import { useState } from 'react';
import { useBackOnce } from '@/components/useBackOnce';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { type CreatedApplication, useCreateApplicationMutation } from '../useApplicationsQueries';
import { useOnePress } from '../useOnePress';
import { EMPTY_WALK_IN, toCreateApplicationBody, validateWalkIn, type WalkInCandidateForm } from './walkInForm';

export type Registered = { applicationId: string; name: string };

function tellOf(name: string, { message, pendingClaim }: CreatedApplication) {
  const warning = message?.trim();
  // A message of blanks alone trims to an empty string and counts as no warning.
  if (warning)
    return showToast({
      type: 'warning',
      message: `Đã ghi ${name}, nhưng cần lưu ý.`,
      description: warning,
      duration: 8000,
    });
  // Only an explicit false names the user as owner; a missing pendingClaim gets the waiting text.
  const owner =
    pendingClaim === false
      ? 'Bạn là người phụ trách lần ứng tuyển này.'
      : 'Đang chờ bộ phận nhân sự nhận để phụ trách.';
  showToast({ type: 'success', message: `Đã ghi ${name}. ${owner}`, duration: 5000 });
}

/**
 * The form of somebody who has walked in to ask for work. One without an answer can simply be sent again: the service
 * knows the phone number.
 */
export function useWalkInRegistration(onRegistered: (registered: Registered) => void) {
  const [form, setForm] = useState(EMPTY_WALK_IN);
  const [isChecked, setIsChecked] = useState(false);
  const creation = useCreateApplicationMutation();
  const { isBusy, send } = useOnePress(creation);
  const backOnce = useBackOnce();
  const errors = validateWalkIn(form);

  return {
    form,
    change: (changed: Partial<WalkInCandidateForm>) => setForm((before) => ({ ...before, ...changed })),
    errors: isChecked ? errors : {},
    isBusy,
    failure: creation.isError ? `Chưa lưu được: ${getToastMessage(creation.error)}` : undefined,
    register: () => {
      setIsChecked(true);
      // Tests the errors themselves, not isChecked, whose new value arrives with the next render.
      if (Object.keys(errors).length) return;
      const body = toCreateApplicationBody(form);
      // Taken from the body sent, so later typing can't change the name in the toast.
      const name = body.candidate.fullName;
      send(body, {
        onSuccess: (created) => {
          tellOf(name, created);
          if (created.id) onRegistered({ applicationId: created.id, name });
          else backOnce();
        },
      });
    },
  };
}
