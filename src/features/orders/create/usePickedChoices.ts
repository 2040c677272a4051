import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { usePendingChoice } from '../choices/usePendingChoice';

const noPlace = {
  shippingAddress: null,
  addressId: null,
  addressName: null,
  latitude: null,
  longitude: null,
  provinceId: null,
};

/** Puts what the picker screens chose into the new order. */
export function usePickedChoices(): void {
  const set = useCreateOrderStore.setState;
  usePendingChoice('pendingCustomer', ({ id, name, phone }) =>
    set(({ customer, addressId }) => ({
      customer: { id, name, ...(phone && { phone }) },
      // An address saved with one customer is nobody else's.
      ...(addressId !== null && id !== customer?.id && noPlace),
    })),
  );
  // Another restaurant has other tables and dishes: tables chosen with it come after it.
  usePendingChoice('pendingRestaurant', (choice) => {
    const own = useAuthStore.getState().restaurantList?.find(({ id }) => String(id) === String(choice.id));
    const nowhere = { address: choice.address ?? '', location: { latitude: 0, longitude: 0 } };
    set({ restaurant: own ?? { ...choice, ...nowhere }, tables: null, qrCodeData: null });
    useCreateOrderStore.getState().setOrderProducts({});
  });
  usePendingChoice('pendingTables', (tables) =>
    set(({ qrCodeData }) => {
      const isScannedTable = ({ id }: { id: number }) => id === qrCodeData?.tableId;
      return { tables, qrCodeData: tables.some(isScannedTable) ? qrCodeData : null };
    }),
  );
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
