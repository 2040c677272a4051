/*
 * Chooses the tabs of the order screen and their sequence: menu and info come first in any case,
 * the other two depend on the order and the caller's flag.
 */
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

const menu = { key: 'OrderProductPagerView', label: 'Thực đơn' } as const;
const info = { key: 'OrderInfoTabView', label: 'Thông tin chung' } as const;
const cancelled = { key: 'CancelledOrderProductPagerView', label: 'Huỷ/trả' } as const;
const history = { key: 'OrderAuditPagerView', label: 'Lịch sử' } as const;

type Asked = Pick<OrderDetail, 'statusId' | 'cancelledOrderProducts' | 'returnedOrderProducts'>;

/** Cancelled and returned dishes have a tab from status 8 up, so not in completed (5) and cancelled (6) orders. */
export function orderTabs(order: Asked | undefined, showsHistory: boolean) {
  // Without an order this is Number(undefined), so NaN, and the comparison is false: the tab stays
  // away until the order is there.
  const isBilled = Number(order?.statusId) >= NOW_STATUS.requestingBill.id;
  const hasUnpaid = !!(order?.cancelledOrderProducts.length || order?.returnedOrderProducts.length);
  return [menu, info, ...(isBilled && hasUnpaid ? [cancelled] : []), ...(showsHistory ? [history] : [])];
}
