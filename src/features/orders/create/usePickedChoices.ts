import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { usePendingChoice } from '../choices/usePendingChoice';

/** Puts what the picker screens chose into the new order. */
export function usePickedChoices(): void {
  const set = useCreateOrderStore.setState;
  usePendingChoice('pendingCustomer', ({ id, name, phone }) =>
    set({ customer: { id, name, ...(phone && { phone }) } }),
  );
  // Another restaurant has other tables and dishes: tables chosen with it come after it.
  usePendingChoice('pendingRestaurant', (choice) => {
    const own = useAuthStore.getState().restaurantList?.find(({ id }) => String(id) === String(choice.id));
    const nowhere = { address: choice.address ?? '', location: { latitude: 0, longitude: 0 } };
    set({ restaurant: own ?? { ...choice, ...nowhere }, tables: null });
    useCreateOrderStore.getState().setOrderProducts({});
  });
  usePendingChoice('pendingTables', (tables) => set({ tables }));
  // A place of the map has no saved address: nothing of the old place may stay.
  usePendingChoice('pendingShippingAddress', (place) =>
    set({
      shippingAddress: place.shippingAddress,
      addressId: place.addressId ?? null,
      addressName: place.addressName ?? null,
      latitude: place.latitude,
      longitude: place.longitude,
      provinceId: place.provinceId ?? null,
    }),
  );
}
