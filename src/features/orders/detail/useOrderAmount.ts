import { useCallback } from 'react';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { useCalculateOrderAmountMutation } from '../data/useOrderQueries';
import { amountRequest } from './orderEdits';

/** Fetches the amounts for the unsaved dishes. The session's bill shows them until the dishes are saved. */
export function useOrderAmount(orderId: string) {
  const { mutate, isPending } = useCalculateOrderAmountMutation();
  const calculate = useCallback(
    (_: string, lines: OrderProduct[]) => {
      // The time before the request: dishes that change while it is in progress need another calculation.
      const lastTimeCalculatePrice = Date.now();
      mutate(amountRequest(orderId, lines), {
        onSuccess: (answer) => {
          const { editOrderSession, updateEditOrderSession } = useOrderEditStore.getState();
          if (String(editOrderSession?.id) !== orderId || !editOrderSession?.orderProducts) return;
          const bill = (answer.data ?? answer) as EditOrderSession['bill'];
          updateEditOrderSession({ data: { bill, lastTimeCalculatePrice } });
        },
      });
    },
    [mutate, orderId],
  );
  return { calculate, isCalculating: isPending };
}
