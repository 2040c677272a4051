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

/** Takes over what was chosen on the picker screens. */
export function usePickedChoices(): void {
  const set = useCreateOrderStore.setState;
  usePendingChoice('pendingCustomer', ({ id, name, phone }) =>
    set(({ customer, addressId }) => ({
      customer: { id, name, ...(phone && { phone }) },
      // An address saved with the former customer doesn't belong to the new one.
      ...(addressId !== null && id !== customer?.id && noPlace),
    })),
  );
  // Another restaurant has other tables and dishes, so these are cleared. Tables chosen together with it are taken over
  // after that.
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
  // Replaces all fields: a place from the map has no saved address, and nothing of the old one may stay.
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
