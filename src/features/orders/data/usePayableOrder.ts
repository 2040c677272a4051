import { useState } from 'react';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useOrderDetailQuery } from './useOrderQueries';

/** Milliseconds. An older order is fetched again: a colleague may have recorded a transfer in the meantime. */
const FRESH_FOR = 10_000;

/** The order that a screen takes money for. */
export function usePayableOrder(orderId: string) {
  const query = useOrderDetailQuery({ id: orderId });
  const [openedAt] = useState(() => Date.now());

  /** Fetches the order; rejects if that fails. */
  const look = (): Promise<OrderDetail> =>
    whileLookingUp('Đang kiểm tra đơn...', async () => (await query.refetch({ throwOnError: true })).data!);

  return {
    query,
    openedAt,
    order: query.data?.id ? query.data : undefined,
    look,
    /**
     * Resolves to the order if it was fetched after the screen opened and within the last 10 seconds, or else fetches
     * it. An older copy may lack the person's last payment: that one would then be taken for the payment being sent.
     */
    lookUnlessFresh: async () =>
      query.data && query.dataUpdatedAt >= Math.max(openedAt, Date.now() - FRESH_FOR) ? query.data : look(),
  };
}
export type PayableOrderState = ReturnType<typeof usePayableOrder>;
