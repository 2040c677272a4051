/*
 * Keeps an order's engine promotions in one cache entry that the query reads and both mutations
 * refresh. Applying and removing share one mutation factory: it puts the server's answer straight
 * into that entry and then marks the order's detail as stale. Errors become text here, but the
 * caller decides when to show them.
 */
import { showToast } from '@/platform/toast';
import {
  applyEnginePromotion,
  type EnginePromotionRequest,
  type EnginePromotions,
  getEnginePromotions,
  removeEnginePromotion,
} from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAppMutation } from '@/services/query/useAppMutation';
import { useAppQuery } from '@/services/query/useAppQuery';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { engineErrorMessage, toEngineError } from './engineErrors';

type OrderId = number | string | null | undefined;

/**
 * Stands in when an answer carries no data, so that readers get an empty list instead of
 * undefined. `Number(orderId) || 0` gives 0 for null, undefined and text such as 'abc', because
 * NaN is falsy.
 */
const emptyPromotions = (orderId: OrderId): EnginePromotions => ({
  order_id: Number(orderId) || 0,
  stage: 'off',
  reason: null,
  reason_message: null,
  promotions: [],
});

/** The promotions that the engine offers for an order or has applied to it. */
export const useEnginePromotionsQuery = (orderId: OrderId, enabled = true) =>
  useAppQuery(
    orderQueryKeys.enginePromotions(orderId),
    async () => (await getEnginePromotions({ order_id: Number(orderId) })).data?.data ?? emptyPromotions(orderId),
    // Promotions run out, and others apply them, too.
    { enabled: enabled && !!orderId, refetchOnMount: 'always' },
  );

/** Shows no errors: `usePromotionChange`, which uses these mutations, does. */
const useEnginePromotionMutation = (send: typeof applyEnginePromotion) =>
  useAppMutation({
    mutationFn: (request: EnginePromotionRequest) => send(request),
    showToastSuccess: false,
    showToastError: false,
    // An answer that carries the promotions saves a second request, as it replaces the cached ones
    // directly. Without them the entry is only marked stale, which makes a mounted query fetch it
    // again.
    onSuccess: (answer, { order_id }) => {
      const queryKey = orderQueryKeys.enginePromotions(order_id);
      const promotions = answer.data?.data;
      if (promotions) queryClient.setQueryData(queryKey, promotions);
      else void queryClient.invalidateQueries({ queryKey });
      // The order's amounts have changed.
      void queryClient.invalidateQueries({ queryKey: orderQueryKeys.orderDetail(order_id) });
    },
  });

export const useApplyEnginePromotionMutation = () => useEnginePromotionMutation(applyEnginePromotion);
export const useRemoveEnginePromotionMutation = () => useEnginePromotionMutation(removeEnginePromotion);

/**
 * Accepts whatever was thrown: `toEngineError` first brings it to a status and a body, and the
 * text is chosen from these two.
 */
export function promotionErrorText(error: unknown): string {
  const { status, body } = toEngineError(error);
  return engineErrorMessage(status, body);
}

export const showPromotionError = (message: string) =>
  showToast({ type: 'danger', icon: 'danger', message, duration: 3000 });
