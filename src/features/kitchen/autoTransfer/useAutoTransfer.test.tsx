/*
 * Runs the hook with real queries and stores, while the order API and the toast are mocked, to
 * check what the cook sees of a transfer nobody asked for. The cache is filled before rendering,
 * so the hook finds one waiting line and an empty kitchen and starts a transfer. The request is
 * then held open to check the overlay, and finally rejected to check the message.
 */
import { act, renderHook } from '@testing-library/react-native';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { DEFAULT_PROCESS_ASSISTANT_SETTINGS } from '@/stores/processAssistantSettings';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { wrapper } from '../../../../test/queryHooks';
import { useProcessProductList } from '../data/useProcessProductQueries';
import { useAutoTransfer } from './useAutoTransfer';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/apis/orderApi');

// The query client is shared by the module, so its cache would otherwise outlive the test.
afterAll(() => queryClient.clear());

test('an automatic transfer shows no overlay, and its failure doesn’t ask the cook to try again', async () => {
  useAuthStore.setState({ isAuthorized: true, user: { id: 3 } as never });
  const waiting = [{ order_id: 1, order_details: [{ id: 5, status: 2, quantity: 1 }] }];
  // The keys end in the status id: 2 holds the waiting lines, 3 those in preparation.
  queryClient.setQueryData(orderQueryKeys.processProductList(2), waiting);
  queryClient.setQueryData(orderQueryKeys.processProductList(3), []);
  jest.mocked(api.getProcessProductList).mockResolvedValue({ data: { data: waiting } } as never);
  // Replaced by the promise's own `reject` below, so the test decides when the request fails.
  let fail = (_: unknown) => {};
  jest.mocked(api.changeListOrderDetailStatus).mockReturnValue(new Promise((_, reject) => (fail = reject)) as never);

  const groupBy = PROCESS_PRODUCT_GROUPBY.byOrder;
  const settings = { ...DEFAULT_PROCESS_ASSISTANT_SETTINGS, autoTransferEnabled: true };
  renderHook(
    () => {
      const processingQuery = useProcessProductList({ statusList: [3], groupBy });
      const waitingQuery = useProcessProductList({ statusList: [2], groupBy });
      useAutoTransfer({ enabled: true, processingQuery, waitingQuery, settings });
    },
    { wrapper },
  );
  // Lets the effects and pending promises run; the transfer starts from an effect, not from the
  // render.
  await act(async () => {});
  expect(api.changeListOrderDetailStatus).toHaveBeenCalledTimes(1);
  expect(useLoadingStore.getState().isLoading).toBe(false);

  // The error carries a message asking to try again. The exact list of calls proves that it isn't
  // shown and that the hook's own message appears once.
  await act(async () => fail({ message: 'Đã xảy ra lỗi. Vui lòng thử lại!' }));
  expect(jest.mocked(showToast).mock.calls).toEqual([
    [{ type: 'danger', message: 'Chưa tự chuyển được món sang Đang chế biến' }],
  ]);
});
