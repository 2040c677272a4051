import dayjs from 'dayjs';
import { R } from '@/theme/R';
import { CustomerName, OrderFact, OrderRowFrame, type OrderRowProps } from './OrderRowFrame';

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
