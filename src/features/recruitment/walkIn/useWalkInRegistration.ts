/*
 * Holds the form for a walk-in candidate and sends it as a new application. The errors are worked
 * out on each render but stay hidden until the first `register`, which stops while there are some.
 * After a successful answer a toast tells who is in charge, and the new id goes to `onRegistered`.
 */
import { useState } from 'react';
import { useBackOnce } from '@/hooks/useBackOnce';
import { showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { isObjectEmpty } from '@/utils/validators';
import { type CreatedApplication, useCreateApplicationMutation } from '../useApplicationsQueries';
import { useOnePress } from '../useOnePress';
import { useFailure } from '../useFailure';
import { EMPTY_WALK_IN, toCreateApplicationBody, validateWalkIn, type WalkInCandidateForm } from './walkInForm';

export type Registered = { applicationId: string; name: string };

function tellOf(name: string, { message, pendingClaim }: CreatedApplication) {
  // A message of spaces counts as none. A real one replaces the sentence about the owner.
  const warning = message?.trim();
  if (warning)
    return showToast({
      type: 'warning',
      message: `Đã ghi ${name}, nhưng cần lưu ý.`,
      description: warning,
      duration: 8000,
    });
  // Compared with `false` itself, so a missing `pendingClaim` reads as still waiting for the staff
  // department.
  const owner =
    pendingClaim === false
      ? 'Bạn là người phụ trách lần ứng tuyển này.'
      : 'Đang chờ bộ phận nhân sự nhận để phụ trách.';
  showToast({ type: 'success', message: `Đã ghi ${name}. ${owner}`, duration: 5000 });
}

/** The form for a candidate who has come to ask for work. */
export function useWalkInRegistration(onRegistered: (registered: Registered) => void) {
  const [form, setForm] = useState(EMPTY_WALK_IN);
  const [isChecked, setIsChecked] = useState(false);
  // Can simply be sent again: the service recognises the phone number.
  const { isBusy, press } = useOnePress(useCreateApplicationMutation().mutateAsync);
  const { failure, clear, tell } = useFailure();
  const backOnce = useBackOnce();
  const errors = validateWalkIn(form);

  async function register() {
    setIsChecked(true);
    if (!isObjectEmpty(errors)) return;
    clear();
    const body = toCreateApplicationBody(form);
    // Taken from the body, where it is already trimmed.
    const name = body.candidate.fullName;
    const outcome = await press(body);
    if (!outcome) return;
    if ('error' in outcome) return tell(`Chưa lưu được: ${getToastMessage(outcome.error)}`, name);
    const created = outcome.answer;
    tellOf(name, created);
    // The next step needs an application id. Without one the application still counts as saved,
    // and the screen goes back.
    if (created.id) onRegistered({ applicationId: created.id, name });
    else backOnce();
  }

  return {
    form,
    // Merges into the latest state, so two changes made before a render are both kept.
    change: (changed: Partial<WalkInCandidateForm>) => setForm((before) => ({ ...before, ...changed })),
    errors: isChecked ? errors : {},
    isBusy,
    failure,
    register,
  };
}
