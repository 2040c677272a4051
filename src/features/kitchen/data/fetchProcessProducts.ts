import { isRefused } from '@/services/apis/fnbEnvelope';
import { getProcessProductList } from '@/services/apis/orderApi';
import { isRecord } from '@/utils/isRecord';
import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';

/** Fetches the kitchen's lines in these statuses (joined by commas), grouped by order. */
export async function fetchProcessProducts(status: string): Promise<ProcessOrderGroup[]> {
  const { data: body } = await getProcessProductList({ status, type: PROCESS_PRODUCT_GROUPBY.byOrder.id });
  // Fail, so that the queue keeps showing its dishes instead of looking empty.
  if (isRefused(body)) throw new Error(body.message ?? 'Refused');
  const content: unknown = body?.data || body;
  if (Array.isArray(content)) return content.filter(isRecord) as ProcessOrderGroup[];
  const isGroup = isRecord(content) && ('order_details' in content || 'products' in content);
  return isGroup ? [content as ProcessOrderGroup] : [];
}
