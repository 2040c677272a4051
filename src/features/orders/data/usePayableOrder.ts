import { useState } from 'react';
import { whileLookingUp } from '@/services/query/whileLoading';
import { useComesToFront } from '@/utils/useComesToFront';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useOrderDetailQuery } from './useOrderQueries';

/** The order that a screen takes money for. */
export function usePayableOrder(orderId: string) {
  const query = useOrderDetailQuery({ id: orderId });
  const [openedAt] = useState(() => Date.now());
  // Others take money for it too, and a phone may lie in a pocket for hours.
  useComesToFront(() => void query.refetch());

  /** Fetches the order; rejects when the service can't be asked. */
  const look = (): Promise<OrderDetail> =>
    whileLookingUp('Đang kiểm tra đơn...', async () => (await query.refetch({ throwOnError: true })).data!);

  return {
    query,
    openedAt,
    order: query.data?.id ? query.data : undefined,
    look,
    /**
     * The order as the service has told it since the screen opened. One that the phone remembers may lack a payment of
     * one's own, which would then pass for the next one.
     */
    lookUnlessFresh: async () => (query.data && query.dataUpdatedAt >= openedAt ? query.data : look()),
  };
}
export type PayableOrder = ReturnType<typeof usePayableOrder>;
