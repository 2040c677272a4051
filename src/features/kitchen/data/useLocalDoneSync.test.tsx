/*
 * Checks that switching the app to the background reports a finished dish straight away, with the
 * service call mocked and the app-state listener driven by hand.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { syncLocalDoneItems } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneSync } from './useLocalDoneSync';

jest.mock('@/services/apis/orderApi', () => ({ syncLocalDoneItems: jest.fn() }));

test('a dish finished just before the app goes to the background is reported at once', async () => {
  let turn = (_: AppStateStatus) => {};
  // Keeps the listener last registered, so the test can play the switch to the background itself.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    turn = listener;
    return { remove: () => {} } as never;
  });
  jest.mocked(syncLocalDoneItems).mockResolvedValue({ data: { data: { local_dones: [5] } } } as never);
  useAuthStore.setState({ isLoggedIn: true, restaurantList: [{ id: 1 }] as never });
  const { result } = renderHook(useLocalDoneSync);
  act(() => result.current.addPendingAndSchedule([5]));
  await act(async () => turn('background'));
  // Exactly one request holding [5] must go out; a second or an empty one fails too.
  expect(jest.mocked(syncLocalDoneItems).mock.calls.map(([sent]) => sent.order_detail_ids)).toEqual([[5]]);
});
