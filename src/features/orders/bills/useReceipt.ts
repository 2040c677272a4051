import { unwrapData } from '@/services/apis/httpClients';
import { getReceiptDetail, type ReceiptDetail } from '@/services/apis/orderApi';
import { useAppQuery } from '@/services/query/useAppQuery';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { orderQueryKeys } from '../data/orderQueryKeys';

/**
 * The receipt of a paid order, with its payments. Fetched whenever somebody looks at it: others verify transfers, and
 * the addresses of the photos expire.
 */
export function useReceiptQuery(orderId: string, { receipt }: OrderDetail) {
  return useAppQuery(
    orderQueryKeys.receiptDetail(receipt?.id),
    async () => unwrapData<ReceiptDetail>(await getReceiptDetail({ order_id: orderId })),
    { enabled: !!orderId && !!receipt, keepData: false, refetchOnFocus: 'always' },
  );
}

/** How often the receipt was printed, according to the latest data. */
export const printedCount = (detail: ReceiptDetail | undefined, { receipt }: OrderDetail): number =>
  Number(detail?.printed_receipt_count ?? receipt?.printed_receipt_count) || 0;
