import { fireEvent, render, screen } from '@testing-library/react-native';
import { queryClient } from '@/services/query/queryClient';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { PaymentProofImages } from './PaymentProofImages';

// What the cache keeps for half an hour would keep the test's process as long.
afterEach(() => queryClient.clear());

test('a photo whose address has run out is fetched anew by a tap', () => {
  const key = orderQueryKeys.receiptDetail(7);
  queryClient.setQueryData(key, {});
  const proof = { id: 1, url: 'https://store/1.jpg?expires=1' };
  const { rerender } = render(<PaymentProofImages proofs={[proof]} />);
  fireEvent(screen.getByLabelText('Xem ảnh minh chứng'), 'error');
  fireEvent.press(screen.getByText('Thử lại'));
  expect(queryClient.getQueryState(key)?.isInvalidated).toBe(true);
  rerender(<PaymentProofImages proofs={[{ ...proof, url: 'https://store/1.jpg?expires=2' }]} />);
  expect(screen.getByLabelText('Xem ảnh minh chứng')).toBeOnTheScreen();
});
