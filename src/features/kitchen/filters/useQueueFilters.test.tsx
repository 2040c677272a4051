import { act, renderHook } from '@testing-library/react-native';
import { forgetPerson } from '@/stores/sessionData';
import { useQueueFilters } from './useQueueFilters';

test('what a cook has hidden stays hidden when they come back, but not for the next cook', async () => {
  const open = () =>
    renderHook(() => useQueueFilters({ tabKey: '2', groups: [], isProcessingTab: false, isKitchenEnabled: false }));
  const { result, unmount } = open();
  act(() => result.current.orderType.onPressFilter(2, false));
  unmount();
  expect(open().result.current.chosen).toEqual(['Mang về/Giao hàng']);
  await forgetPerson();
  expect(open().result.current.chosen).toEqual([]);
});
