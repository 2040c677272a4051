import { router } from 'expo-router';
import { showToast } from '@/platform/toast';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { toRouteParam } from '@/utils/routeParams';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { useShiftCheckInStatus } from '../detail/useShiftCheckInStatus';
import { useSyncMenuStatus } from '../menu/useMenuSync';

const warn = (type: 'danger' | 'warning', message: string) => showToast({ type, icon: type, message });

const SOON = 10 * 60_000;

const createOrder = (orderType: OrderTypeId, restaurant: PickedRestaurant) =>
  router.navigate({
    pathname: '/(screens)/create-order',
    params: {
      orderType: String(orderType),
      customer: toRouteParam({ id: null, name: WALK_IN_NAME }),
      deliveryDate: String(Date.now() + SOON),
      restaurant: toRouteParam(restaurant),
    },
  });

/** Asks for the type of a new order, and for its restaurant if the person has several. */
function pickAndCreate(restaurants: ProfileRestaurant[]): void {
  const [only, ...others] = restaurants;
  if (!only) return;
  const { setOrderTypePickerCallback, setRestaurantPickerCallback } = useOrderNavigationStore.getState();
  setOrderTypePickerCallback((orderType) => {
    if (!others.length) return createOrder(orderType, only);
    setRestaurantPickerCallback((restaurant) => createOrder(orderType, restaurant));
    router.push({ pathname: '/(modals)/restaurant-picker', params: { restaurantList: toRouteParam(restaurants) } });
  });
  router.push('/(modals)/order-type-picker');
}

/** Starts an order from the orders tab, unless the person has yet to check in or the menu is being downloaded. */
export function useNewOrder() {
  const restaurants = useAuthStore((state) => state.restaurantList) ?? [];
  const mustCheckIn = useShiftCheckInStatus();
  const { syncing } = useSyncMenuStatus();
  const isReady = restaurants.length > 0 && !syncing;
  return {
    isReady,
    start: () => {
      if (mustCheckIn) warn('danger', 'Vui lòng vào ca để bắt đầu làm việc');
      else if (!isReady) warn('warning', 'Đang đồng bộ dữ liệu. Vui lòng thử lại sau!');
      // Leave out bank accounts and the like: route parameters may be stored.
      else pickAndCreate(restaurants.map(({ configuration: _, ...restaurant }) => restaurant));
    },
  };
}
