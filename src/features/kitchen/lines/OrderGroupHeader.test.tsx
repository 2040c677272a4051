/*
 * Checks that a booking after midnight shows its date, even if it is only hours away.
 */
import { render, screen } from '@testing-library/react-native';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { OrderGroupHeader } from './OrderGroupHeader';

// The header reads its actions from a context. Nothing is pressed here, so an empty object will
// do.
jest.mock('../queue/ProcessProductContext', () => ({ useProcessProductActions: () => ({}) }));

test.each([
  ['2026-12-31 23:30:00', '23:30'],
  ['2027-01-01 00:15:00', '00:15 01/01'],
])('an order booked for %s shows %s on the last evening of the year', (bookingTime, shown) => {
  // Without a zone, this is read as local time, like the times shown.
  jest.useFakeTimers({ now: new Date('2026-12-31T20:00:00') });
  const grouped = { key: 'Bàn 5', order_id: 1, products: [], bookingTime };
  render(
    <OrderGroupHeader grouped={grouped} groupBy={PROCESS_PRODUCT_GROUPBY.byOrder} listPickKey="1_1" canPick={false} />,
  );
  expect(screen.getByText(shown)).toBeOnTheScreen();
});
