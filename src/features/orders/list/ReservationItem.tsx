/*
 * Fills OrderRowFrame for a reservation, with the customer's name as the heading and the reserved
 * time and the number of guests as facts. A missing time shows as "_", and so does a guest count
 * that is missing or 0.
 */
import dayjs from 'dayjs';
import { R } from '@/theme/R';
import { CustomerName, OrderRowFact, OrderRowFrame, type OrderRowProps } from './OrderRowFrame';

/** A reservation whose guests haven't arrived yet. */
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
      <OrderRowFact of="time">{reservationDate ? dayjs(reservationDate).format('HH:mm DD/MM/YYYY') : '_'}</OrderRowFact>
      <OrderRowFact of="guests">{`${numbOfGuest || '_'} khách`}</OrderRowFact>
    </OrderRowFrame>
  );
};
