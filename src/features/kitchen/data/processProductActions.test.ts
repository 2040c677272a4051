/*
 * Checks where a kitchen line's move or cancellation goes: to the mocked service functions at
 * once, or through quick completion, which skips `change`. The settings, selection and query
 * stores are the real ones, so each test starts from the state set in `beforeEach`: order 1 with
 * dishes 5 and 6 cached under status 3, and both picked. The tests then compare the cached list,
 * the remaining picks and the calls that the mocks received.
 */
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { createProcessProductActions } from './processProductActions';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('@/services/apis/orderApi', () => ({}));

const [change, cancel, addPendingAndSchedule] = [jest.fn(), jest.fn(), jest.fn()];
const actions = createProcessProductActions({
  change,
  cancel,
  addPendingAndSchedule,
  requestCancel: () => {},
} as never);
const line = { processProductId: 5, orderId: 1, type: '2' };
const shown = () => queryClient.getQueryData(orderQueryKeys.processProductList(3));
const picked = () => actions.getListPick('list');

beforeEach(() => {
  jest.clearAllMocks();
  // `clearAllMocks` forgets the calls but keeps implementations, so the refusal and the failure
  // set by later tests would otherwise leak into the next one.
  change.mockResolvedValue('answer');
  queryClient.setQueryData(orderQueryKeys.processProductList(3), [
    { order_id: 1, order_details: [{ id: 5 }, { id: 6 }] },
  ]);
  useProcessAssistantSettingsStore.setState({ quickCompleteEnabled: true });
  // With no restaurant the kitchen mode counts as off, which quick completion requires.
  useAuthStore.setState({ restaurantList: [] });
  useProcessSelectionStore.getState().clearAll();
  for (const id of [6, 5]) actions.toggleItem(id, 'list');
});
afterEach(() => void jest.useRealTimers());
afterAll(() => queryClient.clear());

test('quick completion hides a dish at once, then removes it from the cached list, and reports it later', async () => {
  jest.useFakeTimers();
  // This path awaits nothing, so the dish is already handed over when the call returns. Only the
  // cached list waits, for a timer of 100 ms.
  void actions.actionPositive({ ...line, newStatusId: 4 });
  expect(addPendingAndSchedule).toHaveBeenCalledWith([5]);
  jest.runAllTimers();
  expect([shown(), picked()]).toEqual([[{ order_id: 1, order_details: [{ id: 6 }] }], [6]]);

  await actions.changeListOrderDetailStatus({ order_id: 1, order_detail_ids: [6, 5], status: 4 });
  jest.runAllTimers();
  // Order 1 disappears with its last dish. Dish 6 stays picked, because after a bulk move the
  // caller has to unpick.
  expect([shown(), picked()]).toEqual([[], [6]]);
  expect(addPendingAndSchedule).toHaveBeenLastCalledWith([6, 5]);
  expect(change).not.toHaveBeenCalled();
});

// Each row breaks one of the three conditions of quick completion: the target status, the setting,
// and the kitchen mode being off.
test.each([
  ['to preparation', 3, true, 0],
  ['to “done” with quick completion turned off', 4, false, 0],
  ['to “done” in a restaurant that assembles dishes', 4, true, 1],
])('a move %s is sent to the service at once', async (_, newStatusId, quickCompleteEnabled, enable_kitchen) => {
  useProcessAssistantSettingsStore.setState({ quickCompleteEnabled });
  useAuthStore.setState({ restaurantList: [{ id: 1, configuration: { enable_kitchen } }] as never });
  await expect(actions.actionPositive({ ...line, newStatusId })).resolves.toBe('answer');
  expect(change).toHaveBeenCalledWith({ order_id: 1, order_detail_ids: [5], status: newStatusId, type: '2' });
  expect([picked(), addPendingAndSchedule.mock.calls]).toEqual([[6], []]);
});

test('a refused move shows the service’s reason', async () => {
  change.mockResolvedValue({ data: { success: false, message: 'Món đã đổi trạng thái' } });
  await actions.returnToKitchen(line);
  // Status 3 is not a quick completion, so the bulk move is sent too and meets the same refusal.
  await actions.changeListOrderDetailStatus({ order_id: 1, order_detail_ids: [6], status: 3 });
  const toast = { type: 'danger', message: 'Món đã đổi trạng thái', duration: 3000 };
  expect(jest.mocked(showToast).mock.calls).toEqual([[toast], [toast]]);
});

test('a dish stays picked when its move fails', async () => {
  change.mockRejectedValue({ status: 500 });
  await expect(actions.returnToKitchen(line)).rejects.toEqual({ status: 500 });
  // The pick is removed only after the answer, so a rejected request never gets that far.
  expect(picked()).toEqual([6, 5]);
});

test('a dish is cancelled only with a reason', async () => {
  await actions.cancelProduct({ processProductId: 5, reasonCancel: '' });
  expect(cancel).not.toHaveBeenCalled();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Vui lòng nhập lý do huỷ món' }));
  // The dish must be cached under status 3, or the action would stop with a warning. The reason is
  // sent with its spaces.
  await actions.cancelProduct({ processProductId: 5, orderId: 1, currentStatusId: 3, reasonCancel: ' Hết cá ' });
  const dish = { order_detail_id: 5, order_id: 1, current_status_id: 3 };
  expect(cancel).toHaveBeenCalledWith({ ...dish, reason_cancel: ' Hết cá ' });
  expect(picked()).toEqual([6]);
});
