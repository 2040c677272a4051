import { unwrapData } from '@/services/apis/httpClients';
import { getReceiptDetail, type ReceiptDetail } from '@/services/apis/orderApi';
import { useAppQuery } from '@/services/query/useAppQuery';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderQueryKeys } from '../data/orderQueryKeys';

/**
 * The receipt of a paid order, with the money taken for it. Fetched at each look: others verify transfers, and the links
 * to the photos don't last.
 */
export function useReceiptQuery(orderId: string, { receipt }: OrderDetail) {
  return useAppQuery(
    orderQueryKeys.receiptDetail(receipt?.id),
    async () => unwrapData<ReceiptDetail>(await getReceiptDetail({ order_id: orderId })),
    { enabled: !!orderId && !!receipt, keepData: false, refetchOnFocus: 'always' },
  );
}

/** How often the receipt was printed, by the newest that is known. */
export const printedCount = (detail: ReceiptDetail | undefined, { receipt }: OrderDetail): number =>
  Number(detail?.printed_receipt_count ?? receipt?.printed_receipt_count) || 0;
