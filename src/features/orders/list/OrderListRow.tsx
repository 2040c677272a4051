/*
 * Picks the component that draws an order. It is memoized, so a row is redrawn only when one of
 * its props changes; callers should pass a stable `onPress`.
 */
import { memo } from 'react';
import { ORDER_TYPE, RESERVATION_STATUS } from '@/utils/orders/orderConstants';
import { OrderItem } from './OrderItem';
import { OrderNowItem } from './OrderNowItem';
import type { OrderRowProps } from './OrderRowFrame';
import { ReservationItem } from './ReservationItem';

/** The row of an order, depending on its type and status. */
export const OrderListRow = memo(function OrderListRow(row: OrderRowProps) {
  // A missing status counts as 0.
  const { orderType, statusId = 0 } = row.item;
  switch (orderType) {
    case ORDER_TYPE.now:
      return <OrderNowItem {...row} />;
    case ORDER_TYPE.reservation:
      // The comparison relies on the order of the status ids: a booking below "arrived" is still a
      // reservation, and from there on it is shown like guests at a table.
      return statusId < RESERVATION_STATUS.customerArrived.id ? (
        <ReservationItem {...row} />
      ) : (
        <OrderNowItem {...row} isReservation />
      );
    case ORDER_TYPE.takeaway:
    case ORDER_TYPE.delivery:
      return <OrderItem {...row} />;
    default:
      // Orders of an unknown type take no row content instead of failing.
      return null;
  }
});
