import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import type { ProcessProduct } from '../data/processProducts';

/** Names what the group's title doesn't: the dish if grouped by order, the table or order if grouped by dish. */
export const lineLabel = ({ name, tables, orderCode }: ProcessProduct, groupBy: { readonly id: string }): string =>
  (groupBy.id === PROCESS_PRODUCT_GROUPBY.byOrder.id ? name : tables[0]?.nameWithType || orderCode) ?? '';
