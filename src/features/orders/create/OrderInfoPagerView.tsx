import { Fragment, type ReactNode } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { ORDER_TYPE, type OrderInfoItemType } from '@/utils/orders/orderConstants';
import { OrderCustomer } from '../infoRows/OrderCustomer';
import { OrderNote } from '../infoRows/OrderNote';
import { OrderRestaurant } from '../infoRows/OrderRestaurant';
import { OrderShipping } from '../infoRows/OrderShipping';
import { OrderTable } from '../infoRows/OrderTable';
import { OrderTime } from '../infoRows/OrderTime';
import { OrderType } from '../infoRows/OrderType';
import { ReservationGuest } from '../infoRows/ReservationGuest';

const { setDeliveryDate, setReservationDate, setNumbOfGuest, setNote } = useCreateOrderStore.getState();

/** What the new order needs beside its dishes. */
export function OrderInfoPagerView() {
  const hasRestaurants = useAuthStore(({ restaurantList }) => !!restaurantList?.length);
  // A change of dishes says nothing here.
  const { hasDishes, orderInfoList, orderType, customer, restaurant, tables, ...order } = useCreateOrderStore(
    useShallow(({ orderProducts, updateOrderProductsAt: _, ...others }) => ({
      ...others,
      hasDishes: Object.keys(orderProducts).length > 0,
    })),
  );

  const rows: Partial<Record<OrderInfoItemType, () => ReactNode>> = {
    orderType: () => <OrderType orderType={orderType} editable />,
    customer: () => <OrderCustomer customer={customer} editable />,
    restaurant: () => (
      <OrderRestaurant restaurant={restaurant} editable={hasRestaurants} needConfirmWhenUpdate={hasDishes} />
    ),
    table: () => <OrderTable tables={tables} restaurant={restaurant} editable={!!restaurant} />,
    deliveryDate: () => (
      <OrderTime dateTime={order.deliveryDate} orderType={orderType} editable onDateChange={setDeliveryDate} />
    ),
    reservationDate: () => (
      <OrderTime
        dateTime={order.reservationDate}
        orderType={ORDER_TYPE.reservation}
        editable
        onDateChange={setReservationDate}
      />
    ),
    shippingInfo: () => (
      <OrderShipping customer={customer} shippingAddress={order.shippingAddress} restaurant={restaurant} editable />
    ),
    numbOfGuest: () => <ReservationGuest numbOfGuest={order.numbOfGuest} editable onChange={setNumbOfGuest} />,
    note: () => <OrderNote note={order.note} editable onChange={setNote} />,
  };

  return (
    <KeyboardArea>
      <FormScrollView>
        {orderInfoList.map((kind) => (
          <Fragment key={kind}>
            {rows[kind]?.()}
            <ItemSeparatorComponent />
          </Fragment>
        ))}
      </FormScrollView>
    </KeyboardArea>
  );
}
