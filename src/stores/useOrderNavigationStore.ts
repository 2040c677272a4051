/*
 * Passes callbacks between screens through a store instead of navigation parameters. One screen
 * puts a function in a slot with its setter, and a picker takes it from there; null means nobody
 * waits for that choice. Each slot holds a single function, so setting it again replaces the one
 * before.
 */
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import type { PickedRestaurant } from '@/utils/transform/orderTransforms';
import { create } from 'zustand';
import { goneWithPerson } from './sessionData';

type OrderTypePicked = (orderType: OrderTypeId) => void;
type RestaurantPicked = (restaurant: PickedRestaurant) => void;

/** Called with what was chosen in the order type and restaurant pickers. A picker clears both before it calls one. */
type OrderNavigationState = {
  orderTypePickerCallback: OrderTypePicked | null;
  restaurantPickerCallback: RestaurantPicked | null;
  setOrderTypePickerCallback: (callback: OrderTypePicked | null) => void;
  setRestaurantPickerCallback: (callback: RestaurantPicked | null) => void;
  clearCallbacks: () => void;
};

export const useOrderNavigationStore = create<OrderNavigationState>()((set) => ({
  orderTypePickerCallback: null,
  restaurantPickerCallback: null,
  // The function is wrapped in an object because `set` would call a bare function as an updater.
  setOrderTypePickerCallback: (orderTypePickerCallback) => set({ orderTypePickerCallback }),
  setRestaurantPickerCallback: (restaurantPickerCallback) => set({ restaurantPickerCallback }),
  clearCallbacks: () => set({ orderTypePickerCallback: null, restaurantPickerCallback: null }),
}));

goneWithPerson(() => useOrderNavigationStore.setState(useOrderNavigationStore.getInitialState()));
