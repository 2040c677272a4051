import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import type { ProcessProduct } from '../data/processProducts';

/** A line names what its group doesn't: the dish within an order, where it goes within a dish. */
export const lineLabel = ({ name, tables, orderCode }: ProcessProduct, groupBy: { readonly id: string }): string =>
  (groupBy.id === PROCESS_PRODUCT_GROUPBY.byOrder.id ? name : tables[0]?.nameWithType || orderCode) ?? '';
