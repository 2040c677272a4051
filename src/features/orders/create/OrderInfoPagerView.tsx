/*
 * Draws the form rows of a new order, one for each kind in `orderInfoList`, in that order. Values
 * come from the create-order store in a single selection, and edits go back through the store's
 * setters, so a row shows its new value once the store has changed. The form keeps no state of its
 * own.
 */
import { Fragment, type ReactNode } from 'react';
import { useShallow } from 'zustand/react/shallow';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { ORDER_TYPE, type OrderInfoItemType } from '@/utils/orders/orderConstants';
import { isObjectEmpty } from '@/utils/validators';
import {
  OrderCustomer,
  OrderNote,
  OrderRestaurant,
  OrderShipping,
  OrderTable,
  OrderTime,
  OrderType,
  ReservationGuest,
} from '../infoRows';

/**
 * Read once, when the module loads: the component needs no subscription for them, and the rows get
 * the same functions at each render.
 */
const { setDeliveryDate, setReservationDate, setNumbOfGuest, setNote } = useCreateOrderStore.getState();

/** The tab "Thông tin chung" of a new order: everything except its dishes. */
export function OrderInfoPagerView() {
  // False for a missing list as well as an empty one; the restaurant row is then not editable.
  const hasRestaurants = useAuthStore(({ restaurantList }) => !!restaurantList?.length);
  // Leaves out the dishes, so that a change of a quantity doesn't rerender the form.
  const { hasDishes, orderInfoList, orderType, customer, restaurant, tables, ...order } = useCreateOrderStore(
    useShallow(({ orderProducts, updateOrderProductsAt: _, ...others }) => ({
      ...others,
      hasDishes: !isObjectEmpty(orderProducts),
    })),
  );

  // Functions instead of elements, so that just the listed kinds are built. A kind without an
  // entry draws nothing but its separator.
  const rows: Partial<Record<OrderInfoItemType, () => ReactNode>> = {
    orderType: () => <OrderType orderType={orderType} editable />,
    customer: () => <OrderCustomer customer={customer} editable />,
    restaurant: () => (
      <OrderRestaurant restaurant={restaurant} editable={hasRestaurants} needConfirmWhenUpdate={hasDishes} />
    ),
    // Editable only once a restaurant is chosen.
    table: () => <OrderTable tables={tables} restaurant={restaurant} editable={!!restaurant} />,
    deliveryDate: () => (
      <OrderTime dateTime={order.deliveryDate} orderType={orderType} editable onDateChange={setDeliveryDate} />
    ),
    // Gets the reservation type as a constant, whereas the delivery row passes on the order's own
    // type.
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
