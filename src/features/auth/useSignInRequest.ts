import { useState } from 'react';
import { reportError } from '@/platform/crashReporter';
import { showToast } from '@/platform/toast';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useBusy } from '@/hooks/useBusy';

type Step<Variables, Answer> = {
  request: (variables: Variables) => Promise<Answer>;
  onSuccess: (answer: Answer, variables: Variables) => unknown;
  /** Shown when a failure has no text of its own. */
  failure: string;
};

const quiet = { showToastSuccess: false, showToastError: false };

function showFailure(error: unknown, failure: string) {
  // Errors in the code are reported, and not shown: their text would tell the person nothing.
  if (error instanceof Error) reportError(error);
  const message = error instanceof Error ? undefined : (error as { message?: string } | undefined)?.message;
  showToast({ type: 'danger', icon: 'danger', message: message || failure });
}

/**
 * Sends a request of the sign-in screens and handles its answer. Until both are done, `mutate` ignores further calls:
 * the overlay covers only the request, and a second tap can come before the button has rerendered.
 */
export function useSignInRequest<Variables, Answer>({ request, onSuccess, failure }: Step<Variables, Answer>) {
  const { isBusy: isPending, run } = useBusy();
  const [outcome, setOutcome] = useState<'success' | 'error'>();
  const { mutateAsync } = useAppMutation<Answer, Variables>({ mutationFn: request, ...quiet });

  const mutate = (variables: Variables) =>
    run(async () => {
      setOutcome(undefined);
      try {
        await onSuccess(await mutateAsync(variables), variables);
        setOutcome('success');
      } catch (error) {
        setOutcome('error');
        showFailure(error, failure);
      }
    });
  return { mutate, isPending, isError: outcome === 'error', isSuccess: outcome === 'success' };
}
