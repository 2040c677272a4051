import { useAuthStore } from '@/stores/useAuthStore';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'restaurantList'>;

/** The restaurant has finished dishes assembled and checked before they are served; a person's first one decides. */
function isKitchenEnabled({ restaurantList }: Session): boolean {
  const enabled = restaurantList?.[0]?.configuration?.enable_kitchen;
  return enabled === true || enabled === 1;
}

export const useIsKitchenEnabled = (): boolean => useAuthStore(isKitchenEnabled);

/** For code outside the screens. */
export const getIsKitchenEnabled = (): boolean => isKitchenEnabled(useAuthStore.getState());
