import { showToast } from '@/platform/toast';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { useHrmSending, type SendResult } from '../../useHrmSending';
import { listDelegations, type Delegation, type DelegationPatch } from '../approvalsApi';
import { approvalsKeys, useCancelDelegationMutation, useEditDelegationMutation } from '../useApprovalsQueries';
import { isEdited } from './delegationRules';

const heldDelegation = async (delegationId: string) =>
  unwrapHrmList((await listDelegations()).data).find(({ id }) => id === delegationId);

/** Whether it went well; a failure is told. */
function settled(result: SendResult<unknown> | undefined): boolean {
  if (result && !result.isSent) showToast({ type: 'danger', icon: 'danger', message: result.message });
  return !!result?.isSent;
}

export function useDelegationCancelling() {
  const { mutateAsync } = useCancelDelegationMutation();
  const { press } = useHrmSending<{ id: string }, unknown, true>({
    rootKey: approvalsKeys.delegationsAll,
    send: ({ id }) => mutateAsync(id),
    lookUp: async ({ id }) => (await heldDelegation(id))?.status !== 'active' || undefined,
    isAnother: (earlier, now) => earlier.id !== now.id,
  });
  return async (id: string) => settled(await press({ id }));
}

export function useDelegationEditing(id: string) {
  const { mutateAsync } = useEditDelegationMutation();
  const { stage, press } = useHrmSending<DelegationPatch, unknown, Delegation>({
    rootKey: approvalsKeys.delegationsAll,
    send: (body) => mutateAsync({ id, body }),
    lookUp: async (body) => {
      const held = await heldDelegation(id);
      return held && isEdited(held, body) ? held : undefined;
    },
    isAnother: (earlier, now) => !isEdited(earlier, now),
  });
  return { isBusy: stage !== null, edit: async (body: DelegationPatch) => settled(await press(body)) };
}
