/*
 * Chooses the general rows of an order by its type and by what it contains. The list's order
 * serves until the detail is there; rows that depend on the detail, such as tables, invoice and
 * moves, are left out until then.
 */
import { ORDER_TYPE, type OrderInfoItemType } from '@/utils/orders/orderConstants';
import type { Order } from '@/utils/transform/transformOrder';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';

export type InfoRowKind = OrderInfoItemType | 'invoiceInfo' | 'voucher' | 'takeAwayDate' | 'moveHistory';

/** The rows of "Thông tin chung", from top to bottom. `row` is the order as the list had it. */
export function infoRowKinds(row: Order | undefined, detail: OrderDetail | undefined): InfoRowKind[] {
  const order = detail ?? row;
  if (!order) return [];
  const table: InfoRowKind[] = detail ? ['table'] : [];
  // A type without an entry here, or a missing one, gets `takeAwayDate` instead.
  const ofType: Record<number, InfoRowKind[]> = {
    [ORDER_TYPE.now]: [...table, 'numbOfGuest'],
    [ORDER_TYPE.reservation]: [...table, 'reservationDate', 'numbOfGuest'],
    [ORDER_TYPE.delivery]: ['shippingInfo', 'deliveryDate'],
  };
  // The conversion accepts 1 as well as '1'; without a detail it gives NaN, so the row stays out.
  const wantsInvoice = Number(detail?.order_payment?.invoice) === 1;
  const hasMoves = !!(detail?.transferredOut.length || detail?.transferredIn.length);
  return [
    'createTime',
    'status',
    'orderType',
    'customer',
    ...(wantsInvoice ? (['invoiceInfo'] as const) : []),
    'voucher',
    'restaurant',
    ...(ofType[order.orderType ?? -1] ?? (['takeAwayDate'] as const)),
    ...(order.note ? (['note'] as const) : []),
    ...(hasMoves ? (['moveHistory'] as const) : []),
  ];
}
