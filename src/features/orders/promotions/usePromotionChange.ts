/*
 * Turns a press on a promotion into one write, and looks for its effect on the order if the answer
 * may have been lost. `useSureWrite` gets three callbacks: one sends the change, one checks the
 * refetched promotions for it, and one marks the order's detail as stale. `change` then turns the
 * outcome into a message where one is needed, and into a boolean for the caller.
 */
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { isOnOrder, type PromotionTarget, removeNoopMessage } from './promotionRows';
import {
  promotionErrorText,
  showPromotionError,
  useApplyEnginePromotionMutation,
  useEnginePromotionsQuery,
  useRemoveEnginePromotionMutation,
} from './useEnginePromotions';

type Change = { action: 'apply' | 'remove'; target: PromotionTarget };

/** Applies promotions to an order and removes them, one at a time, and shows what went wrong. */
export function usePromotionChange(orderId: string) {
  const promotions = useEnginePromotionsQuery(orderId);
  const apply = useApplyEnginePromotionMutation();
  const remove = useRemoveEnginePromotionMutation();

  const { isBusy, pressThrough } = useSureWrite({
    send: ({ action, target }: Change) =>
      (action === 'apply' ? apply : remove).mutateAsync({ order_id: Number(orderId), ...target }),
    lookUp: async ({ action, target }) => {
      // Without `throwOnError` a failed refetch would resolve with the promotions cached earlier,
      // and these would pass for fresh evidence.
      const { data } = await promotions.refetch({ throwOnError: true });
      // Yields true or undefined, never false. For 'remove', a target that is gone gives false ===
      // false, so true; one that is still there gives true === false, which becomes undefined: not
      // confirmed, rather than refuted.
      return isOnOrder(target, data?.promotions) === (action === 'apply') || undefined;
    },
    renew: () => void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(orderId) }),
  });

  /** Resolves to whether the promotion was applied or removed as wanted. */
  async function change(wanted: Change): Promise<boolean> {
    const outcome = await pressThrough(wanted);
    if (!outcome) return false;
    if (outcome.kind !== 'done' && outcome.kind !== 'found') {
      showPromotionError(outcome.kind === 'unknown' ? MAY_HAVE_ARRIVED : promotionErrorText(outcome.error));
      return false;
    }
    // A removal can be answered without an error and still not have the wanted effect. Only the
    // answer itself can tell, so an outcome of 'found' skips this check.
    if (outcome.kind === 'done' && wanted.action === 'remove') {
      const message = removeNoopMessage(wanted.target, outcome.answer.data?.data?.promotions);
      if (message) showPromotionError(message);
      return !message;
    }
    return true;
  }

  return {
    isBusy,
    // A null target resolves to false without sending anything or showing a message.
    apply: async (target: PromotionTarget | null) => !!target && change({ action: 'apply', target }),
    remove: async (target: PromotionTarget | null) => !!target && change({ action: 'remove', target }),
  };
}
