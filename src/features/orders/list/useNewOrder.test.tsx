/*
 * Tests how useNewOrder begins an order, with the router and the toast mocked. `begin` fills the
 * stores and calls start. The tests then play the part of the picker screens by calling the
 * callbacks left in useOrderNavigationStore, and `created` reads the new order from the route
 * parameters.
 */
import { act, renderHook } from '@testing-library/react-native';
import { router } from 'expo-router';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import { fromRouteParam } from '@/utils/routeParams';
import { menuSyncState } from '../menu/menuSync';
import { useNewOrder } from './useNewOrder';

jest.mock('@/platform/toast');
// The pickers are opened with push and the new order with navigate, so the two mocks tell these
// steps apart.
jest.mock('expo-router', () => ({ router: { push: jest.fn(), navigate: jest.fn() } }));

const restaurants = [
  { id: 1, name: 'Velm Nguyễn Huệ' },
  { id: 2, name: 'Velm Thảo Điền' },
];
const begin = (restaurantList: typeof restaurants, needToCheckIn = false, syncing = false) => {
  // Forgets the calls of an earlier begin, so that calls[0] in `created` belongs to the latest
  // one.
  jest.clearAllMocks();
  act(() => {
    useAuthStore.setState({ user: { id: 1, needToCheckIn }, restaurantList });
    menuSyncState.setState({ syncing });
  });
  renderHook(useNewOrder).result.current.start();
};
const callbacks = () => useOrderNavigationStore.getState();
const created = () => {
  const { params } = jest.mocked(router.navigate).mock.calls[0]![0] as { params: Record<string, string> };
  const { orderType, restaurant, customer } = params;
  // The order type was turned into text for the route, so a picked 3 comes back as '3'.
  return [orderType, fromRouteParam<{ id: number }>(restaurant)?.id, fromRouteParam(customer)];
};
const walkIn = { id: null, name: 'Khách lẻ' };

test('no order can be started before check-in, during a menu download or without a restaurant', () => {
  // Both obstacles at once: the message about checking in has to win.
  begin(restaurants, true, true);
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Vui lòng vào ca để bắt đầu làm việc' }));
  for (const list of [restaurants, []]) {
    // With restaurants, the running sync blocks the order. With an empty list nothing is syncing,
    // and the missing restaurant alone blocks it.
    begin(list, false, list.length > 0);
    expect(showToast).toHaveBeenCalledWith(
      expect.objectContaining({ message: 'Đang đồng bộ dữ liệu. Vui lòng thử lại sau!' }),
    );
  }
  expect(router.push).not.toHaveBeenCalled();
});

test('a new order asks for its type, and for the restaurant if the person has several', () => {
  begin(restaurants.slice(0, 1));
  expect(router.push).toHaveBeenCalledWith('/(modals)/order-type-picker');
  callbacks().orderTypePickerCallback!(3);
  expect(created()).toEqual(['3', 1, walkIn]);

  begin(restaurants);
  callbacks().orderTypePickerCallback!(0);
  // With two restaurants, the type alone mustn't create the order yet.
  expect(router.navigate).not.toHaveBeenCalled();
  expect(router.push).toHaveBeenLastCalledWith(expect.objectContaining({ pathname: '/(modals)/restaurant-picker' }));
  callbacks().restaurantPickerCallback!(restaurants[1]!);
  expect(created()).toEqual(['0', 2, walkIn]);
});
