import dayjs from 'dayjs';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { ORDER_TYPE, RESERVATION_STATUS } from '@/utils/orders/orderConstants';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import type { Table } from '@/utils/transform/transformTable';
import { CustomerName, OrderFact, OrderRowFrame, type OrderRowProps } from './OrderRowFrame';

const { colors, images, values } = R;

/** The row of an order as its type and status want it. */
export const OrderListRow = memo(function OrderListRow(row: OrderRowProps) {
  const { orderType, statusId = 0 } = row.item;
  switch (orderType) {
    case ORDER_TYPE.now:
      return <OrderNowItem {...row} />;
    case ORDER_TYPE.reservation:
      return statusId < RESERVATION_STATUS.customerArrived.id ? (
        <ReservationItem {...row} />
      ) : (
        <OrderNowItem {...row} isReservation />
      );
    case ORDER_TYPE.takeaway:
    case ORDER_TYPE.delivery:
      return <OrderItem {...row} />;
    default:
      return null;
  }
});

/** An order that leaves the house, with its guest or to them. */
export const OrderItem = (row: OrderRowProps) => {
  const { orderType, customer, restaurant, shippingAddress } = row.item;
  const isDelivery = orderType === ORDER_TYPE.delivery;
  return (
    <OrderRowFrame
      {...row}
      picture={isDelivery ? images.icOrderTypeShiping : images.icOrderTypeTakeaway}
      heading={<CustomerName name={customer.name || WALK_IN_NAME} />}
    >
      {isDelivery ? <ShippingInfo address={shippingAddress} /> : <TakeawayInfo restaurant={restaurant?.name} />}
    </OrderRowFrame>
  );
};

const Place = ({ label, name }: { label: string; name: string }) => (
  <View>
    <CText type="light" size="tiny" numberOfLines={1}>
      {label}
    </CText>
    <CText size="tiny" numberOfLines={2}>
      {name}
    </CText>
  </View>
);

const ShippingInfo = ({ address }: { address?: string | null }) => <Place label="Giao đến:" name={address || '_'} />;
const TakeawayInfo = ({ restaurant = '' }: { restaurant?: string }) => (
  <Place label="Lấy tại nhà hàng:" name={restaurant} />
);

/** Guests at a table; with `isReservation` those who had booked it. */
export const OrderNowItem = ({ isReservation = false, ...row }: OrderRowProps & { isReservation?: boolean }) => {
  const { tables, numbOfGuest } = row.item;
  return (
    <OrderRowFrame
      {...row}
      picture={isReservation ? images.icOrderTypeReservation : images.icOrderTypeNow}
      heading={tables?.[0] && <TableChip tables={tables} isTable={tables[0].type === 1} />}
    >
      <CText size="small" numberOfLines={1}>{`${numbOfGuest ?? 0} khách`}</CText>
    </OrderRowFrame>
  );
};

const TableChip = ({ tables, isTable }: { tables: Table[]; isTable: boolean }) => (
  <View style={[styles.chip, { backgroundColor: isTable ? colors.secondary : colors.red }]}>
    <CText type="medium" color={colors.white()} numberOfLines={1}>
      {`${isTable ? 'Bàn' : 'Phòng'} ${tables.map(({ name }) => name).join()}`}
    </CText>
  </View>
);

/** A reservation whose guests are still to come. */
export const ReservationItem = (row: OrderRowProps) => {
  const { customer, reservationDate, numbOfGuest } = row.item;
  return (
    <OrderRowFrame
      {...row}
      isHigh
      picture={R.images.icOrderTypeReservation}
      pictureSize={40}
      heading={<CustomerName name={customer.name} />}
    >
      <OrderFact of="time">{reservationDate ? dayjs(reservationDate).format('HH:mm DD/MM/YYYY') : '_'}</OrderFact>
      <OrderFact of="guests">{`${numbOfGuest || '_'} khách`}</OrderFact>
    </OrderRowFrame>
  );
};

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
    borderRadius: values.borderRadius,
  },
});
