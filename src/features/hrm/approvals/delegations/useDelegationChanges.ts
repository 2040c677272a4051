/*
 * Hooks that cancel and edit a delegation through useHrmSubmit. Each supplies the mutation to send
 * and a look-up that reads the delegations again to tell whether the change is already in place.
 * Both pass the outcome to settled, so callers get a plain boolean and needn't report failures
 * themselves.
 */
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit, type SendResult } from '@/services/hrm/useHrmSubmit';
import { readDelegations, type Delegation, type DelegationPatch } from '../approvalsApi';
import { approvalsKeys, useCancelDelegationMutation, useEditDelegationMutation } from '../useApprovalsQueries';
import { isEdited } from './delegationRules';

const heldDelegation = async (delegationId: string) => (await readDelegations()).find(({ id }) => id === delegationId);

/** Shows a failure in a toast. Returns whether the change was made. */
function settled(result: SendResult<unknown> | undefined): boolean {
  // No result at all counts as not made, but raises no toast.
  if (result && !result.isSent) tellFailure(result);
  return !!result?.isSent;
}

export function useDelegationCancelling() {
  const { mutateAsync } = useCancelDelegationMutation();
  const { pressThrough } = useHrmSubmit<{ id: string }, unknown, true>({
    rootKey: approvalsKeys.delegations(),
    send: ({ id }) => mutateAsync(id),
    // A delegation that is gone or has another status gives true; one still active gives
    // undefined, not false.
    lookUp: async ({ id }) => (await heldDelegation(id))?.status !== 'active' || undefined,
  });
  return async (id: string) => settled(await pressThrough({ id }));
}

export function useDelegationEditing(id: string) {
  const { mutateAsync } = useEditDelegationMutation();
  const { stage, pressThrough } = useHrmSubmit<DelegationPatch, unknown, Delegation>({
    rootKey: approvalsKeys.delegations(),
    send: (body) => mutateAsync({ id, body }),
    lookUp: async (body) => {
      const held = await heldDelegation(id);
      // Compares the end to the second and the reason without outer spaces, so formatting
      // differences don't hide an edit that was made.
      return held && isEdited(held, body) ? held : undefined;
    },
  });
  return { isBusy: stage !== null, edit: async (body: DelegationPatch) => settled(await pressThrough(body)) };
}
