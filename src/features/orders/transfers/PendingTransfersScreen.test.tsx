/*
 * Renders the screen while its request is held open, then lets the answer arrive and looks again.
 * The stores are real and only the request and the router are replaced, so the test covers the way
 * from the query to the text on screen.
 */
import { render, screen } from '@testing-library/react-native';
import { getPendingTransfers } from '@/services/apis/paymentApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { PAYMENT_PERMISSIONS } from '@/utils/permissions';
import { answer, wait, wrapper } from '../../../../test/queryHooks';
import { PendingTransfersScreen } from './PendingTransfersScreen';

// Only the request is replaced; everything else in the module stays real for the code that imports
// it.
jest.mock('@/services/apis/paymentApi', () => ({
  ...jest.requireActual('@/services/apis/paymentApi'),
  getPendingTransfers: jest.fn(),
}));
jest.mock('expo-router', () => ({ router: { canGoBack: () => true } }));

test('while the transfers are loading, the screen doesn’t say that there are none', async () => {
  jest.useFakeTimers();
  const configuration = { enable_transfer_reconciliation: 1 };
  useAuthStore.setState({
    isAuthorized: true,
    permissions: [PAYMENT_PERMISSIONS.VERIFY_TRANSFER],
    restaurantList: [{ id: 1, name: 'Velm', configuration }] as never,
  });
  // Does nothing until the mocked request is created, which swaps in the function that resolves
  // it. The test thus decides when loading ends.
  let arrive = () => {};
  jest
    .mocked(getPendingTransfers)
    .mockReturnValue(
      new Promise(
        (resolve) => (arrive = () => resolve(answer({ items: [], counts: { pending: 0, done: 3 } }) as never)),
      ),
    );
  render(<PendingTransfersScreen />, { wrapper });
  await wait();
  // The answer is still pending, so the count must be a dash: a 0 would claim something that isn't
  // known yet.
  expect(screen.getByText('Chờ xác nhận (—)')).toBeTruthy();
  expect(screen.queryByText(/0 khoản/)).toBeNull();
  arrive();
  await wait();
  // The 3 comes from `counts.done`, not from the list, which is empty. Now "0 khoản" is true and
  // may appear.
  expect(screen.getByText('Đã có kết quả (3)')).toBeTruthy();
  expect(screen.getByText(/0 khoản/)).toBeTruthy();
});
