/*
 * Follows a stored photo from its failed load through the retry tap, which must mark the receipt's
 * query as stale, to the new address that brings the picture back.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { PaymentProofImages } from './PaymentProofImages';

// Otherwise the cache's timers would keep the test's process running for half an hour.
afterEach(() => queryClient.clear());

test('a tap on a photo whose address has expired fetches a new address', () => {
  const key = orderQueryKeys.receiptDetail(7);
  // Invalidation only reaches queries that are in the cache, so there has to be an entry first.
  queryClient.setQueryData(key, {});
  const proof = { id: 1, url: 'https://store/1.jpg?expires=1' };
  const { rerender } = render(<PaymentProofImages proofs={[proof]} />);
  fireEvent(screen.getByLabelText('Xem ảnh minh chứng'), 'error');
  fireEvent.press(screen.getByText('Thử lại'));
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
  // The photo keeps its id and only the address changes, which must be enough to end the broken
  // state.
  rerender(<PaymentProofImages proofs={[{ ...proof, url: 'https://store/1.jpg?expires=2' }]} />);
  expect(screen.getByLabelText('Xem ảnh minh chứng')).toBeOnTheScreen();
});
