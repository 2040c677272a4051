import { useState } from 'react';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useOrderDetailQuery } from './useOrderQueries';

/** Money takes a while to count, and others record transfers for the same order meanwhile. */
const FRESH_FOR = 10_000;

/** The order that a screen takes money for. */
export function usePayableOrder(orderId: string) {
  const query = useOrderDetailQuery({ id: orderId });
  const [openedAt] = useState(() => Date.now());

  /** Fetches the order; rejects when the service can't be asked. */
  const look = (): Promise<OrderDetail> =>
    whileLookingUp('Đang kiểm tra đơn...', async () => (await query.refetch({ throwOnError: true })).data!);

  return {
    query,
    openedAt,
    order: query.data?.id ? query.data : undefined,
    look,
    /**
     * The order as the service has just told it. One that the phone remembers from before the screen opened may lack a
     * payment of one's own, which would then pass for the next one.
     */
    lookUnlessFresh: async () =>
      query.data && query.dataUpdatedAt >= Math.max(openedAt, Date.now() - FRESH_FOR) ? query.data : look(),
  };
}
export type PayableOrderState = ReturnType<typeof usePayableOrder>;
