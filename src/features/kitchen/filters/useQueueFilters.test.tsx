/*
 * Mounts the hook, unmounts it and mounts it again to see which choices outlive a screen.
 */
import { act, renderHook } from '@testing-library/react-native';
import { forgetPerson } from '@/stores/sessionData';
import { useQueueFilters } from './useQueueFilters';

test('a cook’s filter is kept when they reopen the queue, but reset for the next cook', async () => {
  const open = () =>
    renderHook(() => useQueueFilters({ tabKey: '2', groups: [], isProcessingTab: false, isKitchenEnabled: false }));
  const { result, unmount } = open();
  act(() => result.current.orderType.onPressFilter(2, false));
  // The hook's own state ends here, so the next mount can only find the choice in the module's
  // map.
  unmount();
  expect(open().result.current.chosen).toEqual(['Mang về/Giao hàng']);
  await forgetPerson();
  expect(open().result.current.chosen).toEqual([]);
});
