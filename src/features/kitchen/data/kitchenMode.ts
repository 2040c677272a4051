import { useAuthStore } from '@/stores/useAuthStore';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'restaurantList'>;

/** Whether finished dishes are assembled and checked before they are served. The person's first restaurant decides. */
function isKitchenEnabled({ restaurantList }: Session): boolean {
  const enabled = restaurantList?.[0]?.configuration?.enable_kitchen;
  return enabled === true || enabled === 1;
}

export const useIsKitchenEnabled = (): boolean => useAuthStore(isKitchenEnabled);

/** For code that runs outside of rendering. */
export const getIsKitchenEnabled = (): boolean => isKitchenEnabled(useAuthStore.getState());
